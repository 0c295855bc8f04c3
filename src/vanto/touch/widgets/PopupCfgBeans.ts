/**
 * Describes the configuration that the constructor of the popup widget validates through its
 * `WIDGET_CFG` path. It extends the general popup options with the properties that the widget
 * handles itself, and `show` separates the two groups again before it opens the popup. Without a
 * `referenceId` the default is null, and `show` then looks up no element.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.touch.widgets.PopupCfgBeans',
  $description: 'Configuration of the touch popup.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    common: 'vanto.widgetLibs.CommonBeans',
    popups: 'vanto.popups.Beans',
    templates: 'vanto.templates.CfgBeans',
  },
  $beans: {
    PopupCfg: {
      $type: 'popups:PopupOptions',
      $properties: {
        id: { $type: 'json:String', $description: 'Id of the widget within the template.' },
        contentMacro: {
          $type: 'templates:MacroCfg',
          $description: 'The macro that writes the content each time the popup opens.',
        },
        referenceId: {
          $type: 'json:String',
          $description: 'The id, within the template, of the element next to which the popup opens.',
          $default: null,
        },
        htmlContent: { $type: 'json:String' },
        bind: {
          $type: 'json:Object',
          $properties: {
            visible: {
              $type: 'common:BindingRef',
              $description: 'The value in the data that opens and closes the popup.',
            },
          },
        },
      },
    },
  },
});
