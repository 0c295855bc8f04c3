import type { Callback } from '#types/definitions';

interface Setting {
  enabled: boolean;
  template: string;
  moduleCtrl: string;
}

/**
 * Manages the settings of the template inspector, and loads the inspector when the application's settings enable it.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.tools.contextual.environment.ContextualMenu',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.tools.contextual.environment.ContextualMenuCfgBeans'],
  $fields: {} as { _isLoadingAllowed: boolean },
  $constructor: function (): void {
    // In debug mode, the template inspector is enabled by default. At startup, load it only if the application's own
    // settings enable it.
    const applicationSetting = vanto.core.AppEnvironment.applicationSettings.contextualMenu as
      | Partial<Setting>
      | undefined;
    this._isLoadingAllowed = !!applicationSetting?.enabled;
    this.$EnvironmentBase.constructor.call(this);
    this._isLoadingAllowed = true;
  },
  $prototype: {
    _cfgPackage: 'vanto.tools.contextual.environment.ContextualMenuCfgBeans.AppCfg',

    getContextualMenu(): Setting {
      return this.checkApplicationSettings('contextualMenu') as Setting;
    },

    _applyEnvironment(callback: Callback | null): void {
      if (this._isLoadingAllowed && this.getContextualMenu().enabled) {
        Vanto.load({ classes: ['vanto.tools.contextual.ContextualMenu'] });
      }
      this.$callback(callback);
    },
  },
});
