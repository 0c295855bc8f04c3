export default Vanto.beanDefinitions({
  $package: 'vanto.utils.environment.VisualFocusCfgBeans',
  $description: 'Settings for the look of the focus.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        appOutlineStyle: {
          $type: 'json:String',
          $description: 'Outline of the focused element, as in a style sheet.',
          $default: null,
        },
      },
    },
  },
});
