/** Provides the application setting that lists the widget libraries that every template can use. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgetLibs.environment.WidgetLibsSettings',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.widgetLibs.environment.WidgetLibsSettingsCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.widgetLibs.environment.WidgetLibsSettingsCfgBeans.AppCfg',

    getWidgetLibs(): Record<string, string> {
      return this.checkApplicationSettings('defaultWidgetLibs') as Record<string, string>;
    },
  },
});
