export default Vanto.beanDefinitions({
  $package: 'vanto.modules.requestHandler.environment.RequestHandlerCfgBeans',
  $description: 'The settings that name the request handler and the serializer of its data.',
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
        args: { $type: 'json:ObjectRef', $description: 'Argument of its constructor.' },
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
