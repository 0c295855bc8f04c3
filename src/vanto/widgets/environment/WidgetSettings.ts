/**
 * Gives widgets their common settings as one typed object. The getter has the inherited
 * `checkApplicationSettings` look up the `widgetSettings` part and merely casts the result, so
 * this interface must be kept in step with the bean `WidgetSettingsCfg` by hand.
 */
interface WidgetSettings {
  directOnBlurValidation: boolean;
  autoselect: boolean;
  middleAlignment: boolean;
  dialog: { movable: boolean; movableProxy?: { type?: string; cfg?: object } };
}

/** Provides the application settings that all of the framework's classic widgets share. */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.environment.WidgetSettings',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.widgets.environment.WidgetSettingsCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.widgets.environment.WidgetSettingsCfgBeans.AppCfg',

    getWidgetSettings(): WidgetSettings {
      return this.checkApplicationSettings('widgetSettings') as WidgetSettings;
    },
  },
});
