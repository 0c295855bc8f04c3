import type { Callback } from '#types/definitions';

interface Setting {
  enabled: boolean;
  template: string;
  moduleCtrl: string;
}

/** The setting of the inspector, which is loaded only when somebody asks for it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.tools.contextual.environment.ContextualMenu',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.tools.contextual.environment.ContextualMenuCfgBeans'],
  $fields: {} as { _isWanted: boolean },
  $constructor: function (): void {
    // That it is on by default does not load it yet
    const given = vanto.core.AppEnvironment.applicationSettings.contextualMenu as Partial<Setting> | undefined;
    this._isWanted = !!given?.enabled;
    this.$EnvironmentBase.constructor.call(this);
    this._isWanted = true;
  },
  $prototype: {
    _cfgPackage: 'vanto.tools.contextual.environment.ContextualMenuCfgBeans.AppCfg',

    getContextualMenu(): Setting {
      return this.checkApplicationSettings('contextualMenu') as Setting;
    },

    _applyEnvironment(callback: Callback | null): void {
      if (this._isWanted && this.getContextualMenu().enabled) {
        Vanto.load({ classes: ['vanto.tools.contextual.ContextualMenu'] });
      }
      this.$callback(callback);
    },
  },
});
