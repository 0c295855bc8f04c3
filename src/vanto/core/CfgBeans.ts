import type { Bean } from '#types/definitions';
import { listOf, mapOf } from './containerBeans';

const createObjectOrStringBean = (): Bean => ({
  $type: 'json:MultiTypes',
  $contentTypes: [{ $type: 'json:Object' }, { $type: 'json:String' }],
});

const httpMethods =
  'GET POST PUT DELETE HEAD TRACE OPTIONS CONNECT PATCH COPY PROPFIND MKCOL PROPPATCH MOVE LOCK UNLOCK BIND UNBIND REBIND';
const formContentType = 'application/x-www-form-urlencoded; charset=UTF-8';

export default Vanto.beanDefinitions({
  $package: 'vanto.core.CfgBeans',
  $description: 'Configuration records of the core.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    ClassDefinitionCfg: {
      $type: 'json:Object',
      $description: 'A class definition record.',
      $properties: {
        $classpath: { $type: 'json:PackageName', $mandatory: true },
        $singleton: { $type: 'json:Boolean', $default: false },
        $extends: { $type: 'json:PackageName', $default: 'vanto.core.JsObject' },
        $implements: { ...listOf({ $type: 'json:PackageName' }), $default: [] },
        $dependencies: { ...listOf({ $type: 'json:PackageName' }), $default: [] },
        $resources: mapOf(createObjectOrStringBean()),
        $templates: listOf({ $type: 'json:PackageName' }),
        $css: listOf({ $type: 'json:PackageName' }),
        $macrolibs: listOf({ $type: 'json:PackageName', $mandatory: true }),
        $csslibs: listOf({ $type: 'json:PackageName', $mandatory: true }),
        $texts: mapOf({ $type: 'json:PackageName', $mandatory: true }),
        $statics: mapOf({ $type: 'json:MultiTypes' }),
        $prototype: {
          $type: 'json:MultiTypes',
          $contentTypes: [mapOf({ $type: 'json:MultiTypes' }), { $type: 'json:FunctionRef' }],
        },
        $constructor: { $type: 'json:FunctionRef', $mandatory: true },
        $destructor: { $type: 'json:FunctionRef' },
        $onload: { $type: 'json:FunctionRef' },
        $events: mapOf(createObjectOrStringBean()),
        $beans: mapOf({ $type: 'json:MultiTypes' }),
      },
    },
    ItfBaseMemberCfg: {
      $type: 'json:Object',
      $description: 'The description of an interface member.',
      $properties: { $type: { $type: 'json:Enum', $enumValues: ['Function', 'Object', 'Interface'] } },
    },
    ItfMemberFunctionCfg: {
      $type: 'ItfBaseMemberCfg',
      $properties: {
        $callbackParam: {
          $type: 'json:Integer',
          $description: 'The index of the callback among the arguments of the method.',
        },
      },
    },
    ItfMemberObjectCfg: { $type: 'ItfBaseMemberCfg' },
    ItfMemberInterfaceCfg: {
      $type: 'ItfBaseMemberCfg',
      $properties: { $classpath: { $type: 'json:PackageName', $mandatory: true } },
    },
    IOAsyncRequestCfg: {
      $type: 'json:Object',
      $description: 'A request of the IO layer.',
      $properties: {
        sender: {
          $type: 'json:Object',
          $restricted: false,
          $properties: { classpath: { $type: 'json:PackageName', $mandatory: true } },
        },
        url: { $type: 'json:String' },
        jsonp: { $type: 'json:String' },
        method: { $type: 'json:Enum', $enumValues: httpMethods.split(' '), $default: 'GET' },
        postData: { $type: 'json:String' },
        data: { $type: 'json:String' },
        postHeader: { $type: 'json:String', $default: formContentType },
        contentTypeHeader: { $type: 'json:String', $default: formContentType },
        headers: { $type: 'json:Object', $restricted: false },
        timeout: { $type: 'json:Integer' },
        expectedResponseType: { $type: 'json:Enum', $enumValues: ['text', 'json', 'xml'] },
        callback: {
          $type: 'json:Object',
          $properties: {
            fn: { $type: 'json:FunctionRef' },
            scope: { $type: 'json:ObjectRef' },
            onerror: { $type: 'json:FunctionRef' },
            onerrorScope: { $type: 'json:ObjectRef' },
            args: { $type: 'json:MultiTypes' },
            timeout: { $type: 'json:Integer' },
          },
        },
        formId: { $type: 'json:String' },
        form: { $type: 'json:ObjectRef' },
        res: { $type: 'IOAsyncRequestResponseCfg' },
        delay: { $type: 'json:Integer' },
        id: { $type: 'json:Integer' },
        beginDownload: { $type: 'json:Integer' },
        endDownload: { $type: 'json:Integer' },
        downloadTime: { $type: 'json:Integer' },
        requestSize: { $type: 'json:Integer' },
        responseSize: { $type: 'json:Integer' },
        evalCb: { $type: 'json:String' },
      },
    },
    IOAsyncRequestResponseCfg: {
      $type: 'json:Object',
      $description: 'The response to a request of the IO layer.',
      $properties: {
        url: { $type: 'json:String' },
        status: { $type: 'json:MultiTypes' },
        responseText: { $type: 'json:String' },
        responseXML: { $type: 'json:ObjectRef' },
        responseJSON: { $type: 'json:MultiTypes' },
        error: { $type: 'json:String' },
      },
    },
    Callback: {
      $type: 'json:Object',
      $description: 'A callback function with its scope and arguments.',
      $properties: {
        fn: { $type: 'json:FunctionRef', $mandatory: true },
        scope: { $type: 'json:ObjectRef' },
        args: { $type: 'json:MultiTypes' },
        resIndex: { $type: 'json:Integer', $default: 0 },
        apply: { $type: 'json:Boolean', $default: false },
      },
    },
  },
});
