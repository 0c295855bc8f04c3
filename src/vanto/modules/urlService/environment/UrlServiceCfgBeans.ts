export default Vanto.beanDefinitions({
  $package: 'vanto.modules.urlService.environment.UrlServiceCfgBeans',
  $description: 'Settings for the URL service.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: { urlService: { $type: 'UrlServiceCfg', $default: {} } },
    },
    UrlServiceCfg: {
      $type: 'json:Object',
      $properties: {
        implementation: {
          $type: 'json:PackageName',
          $description: 'Class path of the URL service.',
          $default: 'vanto.modules.urlService.PatternURLCreationImpl',
        },
        args: {
          $type: 'json:Array',
          $description: 'The arguments that are passed to the constructor of the URL service.',
          $contentType: { $type: 'json:String' },
          $default: ['${moduleName}/${actionName}', '${moduleName}'],
        },
        withCredentials: {
          $type: 'json:Boolean',
          $description: 'Whether requests to another origin include cookies. The server there has to allow this.',
        },
      },
    },
  },
});
