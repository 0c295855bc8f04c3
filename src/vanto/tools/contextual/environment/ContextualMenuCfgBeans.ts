/**
 * Describes the `contextualMenu` settings and their defaults, which the environment class refers
 * to through `_cfgPackage`. Each property has its own default, so an application can set just some
 * of them: `{ enabled: true }` keeps the default template and module controller. Without any
 * settings, `enabled` follows `Vanto.debug`.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.tools.contextual.environment.ContextualMenuCfgBeans',
  $description: 'Settings of the template inspector.',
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
              $description: 'The template that shows information about the inspected template.',
              $default: 'vanto.tools.contextual.ContextualDisplay',
            },
            moduleCtrl: {
              $type: 'json:PackageName',
              $description:
                'The module controller of the template that shows information about the inspected template.',
              $default: 'vanto.tools.contextual.ContextualModule',
            },
          },
          $default: {},
        },
      },
    },
  },
});
