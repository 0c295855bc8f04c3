export default Vanto.beanDefinitions({
  $package: 'vanto.modules.urlService.environment.UrlServiceCfgBeans',
  $description: 'The setting that names the URL service.',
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
          $description: 'Arguments of its constructor.',
          $contentType: { $type: 'json:String' },
          $default: ['${moduleName}/${actionName}', '${moduleName}'],
        },
        withCredentials: {
          $type: 'json:Boolean',
          $description: 'Whether cookies go along to a service of another origin, which then has to allow that.',
        },
      },
    },
  },
});
