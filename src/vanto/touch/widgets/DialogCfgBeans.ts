/**
 * Extends the popup's configuration so that `bind` can also hold `isVisible`, next to the bindings
 * the popup already has. `Dialog` refers to this bean in `WIDGET_CFG`.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.touch.widgets.DialogCfgBeans',
  $description: 'Configuration of the deprecated touch dialog.',
  $namespaces: { common: 'vanto.widgetLibs.CommonBeans', popups: 'vanto.touch.widgets.PopupCfgBeans' },
  $beans: {
    DialogCfg: {
      $type: 'popups:PopupCfg',
      $properties: {
        bind: {
          $type: 'popups:PopupCfg.bind',
          $properties: { isVisible: { $type: 'common:BindingRef', $description: 'The deprecated name of "visible".' } },
        },
      },
    },
  },
});
