/** The setting that names the widget libraries of every template. */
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
