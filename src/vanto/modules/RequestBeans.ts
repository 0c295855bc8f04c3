import type { Bean } from '#types/definitions';

const sessionRecord: Bean = {
  $type: 'json:Object',
  $description: 'How the server tracks the login session.',
  $restricted: false,
  $properties: { paramName: { $type: 'json:String' }, id: { $type: 'json:String' } },
};

export default Vanto.beanDefinitions({
  $package: 'vanto.modules.RequestBeans',
  $description: 'Records of the server actions.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    RequestObject: {
      $type: 'json:Object',
      $description: 'A server action, as the request manager takes it.',
      $restricted: false,
      $properties: {
        moduleName: { $type: 'json:String', $description: 'Dotted module name.', $mandatory: true },
        actionName: { $type: 'json:String', $description: 'May carry "?" and parameters of its own.' },
        serviceSpec: { $type: 'json:ObjectRef', $description: 'Describes the action when it has no name.' },
        session: sessionRecord,
        actionQueuing: { $type: 'json:ObjectRef' },
        requestHandler: { $type: 'json:ObjectRef' },
        urlService: { $type: 'json:ObjectRef' },
        requestJsonSerializer: {
          $type: 'json:Object',
          $properties: { instance: { $type: 'json:ObjectRef' }, options: { $type: 'json:ObjectRef' } },
        },
        timeout: { $type: 'json:Integer', $description: 'Milliseconds.' },
        postHeader: { $type: 'json:String' },
        headers: { $type: 'json:ObjectRef' },
      },
    },
    RequestDetails: {
      $type: 'json:Object',
      $description: 'Where and how a server action is sent.',
      $restricted: false,
      $properties: { url: { $type: 'json:String', $mandatory: true }, method: { $type: 'json:String' } },
    },
    SuccessResponse: {
      $type: 'json:Object',
      $description: 'An answer, as the request handler takes it.',
      $properties: {
        responseText: { $type: 'json:String' },
        responseXML: { $type: 'json:ObjectRef' },
        responseJSON: { $type: 'json:ObjectRef' },
      },
    },
    FailureResponse: {
      $type: 'json:Object',
      $description: 'An HTTP failure, as the request handler takes it.',
      $properties: {
        status: { $type: 'json:Integer', $mandatory: true },
        error: { $type: 'json:String' },
        responseText: { $type: 'json:String' },
        responseXML: { $type: 'json:ObjectRef' },
        responseJSON: { $type: 'json:ObjectRef' },
      },
    },
    Request: {
      $type: 'json:Object',
      $description: 'The request to which an answer belongs.',
      $properties: { url: { $type: 'json:String' }, session: sessionRecord, requestObject: { $type: 'RequestObject' } },
    },
    ProcessedResponse: {
      $type: 'json:Object',
      $description: 'What the caller of a server action receives.',
      $restricted: false,
      $properties: {
        response: { $type: 'json:MultiTypes' },
        error: { $type: 'json:Boolean' },
        errorData: { $type: 'json:MultiTypes' },
      },
    },
  },
});
