/**
 * Describes the setting that `WidgetLibsSettings.getWidgetLibs` reads: a map from widget prefixes
 * to the class paths of libraries, in which every entry needs a path and whose default has the
 * single prefix `vanto`.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgetLibs.environment.WidgetLibsSettingsCfgBeans',
  $description: 'Settings of the widget libraries.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $description: 'The application settings that the widget libraries read.',
      $restricted: false,
      $properties: {
        defaultWidgetLibs: {
          $type: 'json:Map',
          $description: 'Libraries that every template can use, by the prefix of their widgets.',
          $contentType: { $type: 'json:PackageName', $description: 'Class path of a library.', $mandatory: true },
          $default: { vanto: 'vanto.widgets.VantoLib' },
        },
      },
    },
  },
});
