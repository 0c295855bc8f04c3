export default Vanto.beanDefinitions({
  $package: 'vanto.tools.contextual.environment.ContextualMenuCfgBeans',
  $description: 'Settings of the inspector of templates.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        contextualMenu: {
          $type: 'json:Object',
          $properties: {
            enabled: { $type: 'json:Boolean', $default: Vanto.debug },
            template: {
              $type: 'json:PackageName',
              $description: 'What is shown about a template.',
              $default: 'vanto.tools.contextual.ContextualDisplay',
            },
            moduleCtrl: {
              $type: 'json:PackageName',
              $description: 'Module controller of that template.',
              $default: 'vanto.tools.contextual.ContextualModule',
            },
          },
          $default: {},
        },
      },
    },
  },
});
