import type { Bean } from '#types/definitions';

const sessionRecord: Bean = {
  $type: 'json:Object',
  $description: 'Identifies the login session to the server.',
  $restricted: false,
  $properties: { paramName: { $type: 'json:String' }, id: { $type: 'json:String' } },
};

export default Vanto.beanDefinitions({
  $package: 'vanto.modules.RequestBeans',
  $description: 'Requests for server actions, and their responses.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    RequestObject: {
      $type: 'json:Object',
      $description: 'A request for a server action, as passed to the request manager.',
      $restricted: false,
      $properties: {
        moduleName: { $type: 'json:String', $description: 'Dotted module name.', $mandatory: true },
        actionName: {
          $type: 'json:String',
          $description: 'The name of the action, which can be followed by "?" and parameters.',
        },
        serviceSpec: { $type: 'json:ObjectRef', $description: 'Specifies the action if there is no actionName.' },
        session: sessionRecord,
        actionQueuing: { $type: 'json:ObjectRef' },
        requestHandler: { $type: 'json:ObjectRef' },
        urlService: { $type: 'json:ObjectRef' },
        requestJsonSerializer: {
          $type: 'json:Object',
          $properties: { instance: { $type: 'json:ObjectRef' }, options: { $type: 'json:ObjectRef' } },
        },
        timeout: { $type: 'json:Integer', $description: 'The timeout in milliseconds.' },
        postHeader: { $type: 'json:String' },
        headers: { $type: 'json:ObjectRef' },
      },
    },
    RequestDetails: {
      $type: 'json:Object',
      $description: 'The URL and the HTTP method of a request for a server action.',
      $restricted: false,
      $properties: { url: { $type: 'json:String', $mandatory: true }, method: { $type: 'json:String' } },
    },
    SuccessResponse: {
      $type: 'json:Object',
      $description: 'A successful response, as passed to the request handler.',
      $properties: {
        responseText: { $type: 'json:String' },
        responseXML: { $type: 'json:ObjectRef' },
        responseJSON: { $type: 'json:ObjectRef' },
      },
    },
    FailureResponse: {
      $type: 'json:Object',
      $description: 'The error and the response of a failed HTTP request, as passed to the request handler.',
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
      $description: 'The request to which a response belongs.',
      $properties: { url: { $type: 'json:String' }, session: sessionRecord, requestObject: { $type: 'RequestObject' } },
    },
    ProcessedResponse: {
      $type: 'json:Object',
      $description: 'The result that the caller of a server action receives.',
      $restricted: false,
      $properties: {
        response: { $type: 'json:MultiTypes' },
        error: { $type: 'json:Boolean' },
        errorData: { $type: 'json:MultiTypes' },
      },
    },
  },
});
