export default Vanto.beanDefinitions({
  $package: 'vanto.modules.requestHandler.environment.RequestHandlerCfgBeans',
  $description: 'Settings for the request handler and for the serializer of request data.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        requestHandler: { $type: 'RequestHandlerCfg', $default: {} },
        requestJsonSerializer: { $type: 'RequestJsonSerializerCfg', $default: {} },
      },
    },
    RequestHandlerCfg: {
      $type: 'json:Object',
      $properties: {
        implementation: {
          $type: 'json:PackageName',
          $description: 'Class path of the request handler.',
          $default: 'vanto.modules.requestHandler.QVBXMLRequestHandler',
        },
        args: {
          $type: 'json:ObjectRef',
          $description: 'The argument that is passed to the constructor of the request handler.',
        },
      },
    },
    RequestJsonSerializerCfg: {
      $type: 'json:Object',
      $properties: {
        instance: { $type: 'json:ObjectRef', $description: "Serializer to use in place of the framework's own." },
        options: {
          $type: 'json:Map',
          $contentType: { $type: 'json:MultiTypes' },
          $default: { encodeParameters: true, keepMetadata: false },
        },
      },
    },
  },
});
