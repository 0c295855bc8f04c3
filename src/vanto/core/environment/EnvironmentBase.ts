import type { Callback } from '#types/definitions';
import type { ApplicationSettings } from '../ApplicationSettings';
import type { SettingsChange } from '../SettingsChange';

/**
 * The base class of classes that manage a group of settings, such as the date formats. Each subclass fills in the
 * defaults of its settings, and applies changes to them.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.environment.EnvironmentBase',
  $dependencies: ['vanto.core.AppEnvironment', 'vanto.core.JsonValidator'],
  $events: {
    environmentChanged: 'Settings of this class have changed.',
  },
  $fields: {} as { __settingNames: string[] },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    const request = { json: {}, beanName: this._cfgPackage };
    vanto.core.JsonValidator.normalize(request);
    this.__settingNames = Object.keys(request.json);
    this.__onSettingsChange({ name: 'changingEnvironment', changedProperties: null, asyncCalls: 1, callback: null });
    vanto.core.AppEnvironment.$on({ changingEnvironment: this.__onSettingsChange, scope: this });
  },
  $destructor: function () {
    vanto.core.AppEnvironment.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The full name of the bean (schema) that describes the settings. Set by subclasses. */
    _cfgPackage: '',

    checkApplicationSettings<K extends keyof ApplicationSettings>(setting: K): ApplicationSettings[K] {
      return vanto.core.AppEnvironment.applicationSettings[setting];
    },

    /**
     * Subclasses can override this method to apply the current settings. They have to call back when they have
     * finished.
     */
    _applyEnvironment(callback: Callback | null): void {
      this.$callback(callback);
    },

    __onSettingsChange(change: SettingsChange): void {
      const { changedProperties, callback } = change;
      if (changedProperties && !this.__settingNames.some((setting) => changedProperties.includes(setting))) return;
      change.asyncCalls += 1;
      const request = { json: vanto.core.AppEnvironment.applicationSettings, beanName: this._cfgPackage };
      if (!vanto.core.JsonValidator.normalize(request)) {
        this.$callback(callback);
        return;
      }
      this._applyEnvironment(callback);
      this.$raiseEvent('environmentChanged');
    },
  },
});
