export default Vanto.beanDefinitions({
  $package: 'vanto.utils.environment.VisualFocusCfgBeans',
  $description: 'Settings for the appearance of the focused element.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        appOutlineStyle: {
          $type: 'json:String',
          $description: 'The outline of the focused element, as a CSS value.',
          $default: null,
        },
      },
    },
  },
});
