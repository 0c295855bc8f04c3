import type { Callback, CallbackRecord } from '#types/definitions';
import type { ApplicationSettings, PartialSettings } from './ApplicationSettings';
import type { SettingsChange } from './SettingsChange';

/** Stores the settings of the framework, and notifies listeners when they change. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.AppEnvironment',
  $singleton: true,
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Object'],
  $events: {
    changingEnvironment: {
      description: 'Settings have changed, and listeners must apply them.',
      properties: {
        changedProperties: 'The names of the changed settings, or null if all settings were reset.',
        asyncCalls:
          'The number of pending calls of the callback. A listener that needs time to apply the settings adds one.',
        callback: 'Each listener that has added a call must call this once, when it has applied the settings.',
      },
    },
    environmentChanged: {
      description: 'The listeners of changingEnvironment have been notified.',
      properties: { changedProperties: 'The names of the changed settings, or null if all settings were reset.' },
    },
  },
  $fields: {} as { applicationSettings: ApplicationSettings },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this.applicationSettings = {} as ApplicationSettings;
  },
  $prototype: {
    /**
     * Changes the given settings. The new values replace the old ones or, with `update`, are merged into them. If no
     * settings are given and `update` isn't set, resets all settings. Calls back after all listeners have applied the
     * changes.
     */
    setEnvironment(settings: PartialSettings | null, callback?: Callback | null, update?: boolean): void {
      let changedProperties: string[] | null = vanto.utils.Object.keys(settings);
      if (changedProperties.length > 0) {
        vanto.utils.Json.inject(settings, this.applicationSettings, update);
      } else if (!update) {
        this.applicationSettings = {} as ApplicationSettings;
        changedProperties = null;
      }
      const confirmation: CallbackRecord = {
        fn: () => {
          event.asyncCalls -= 1;
          if (event.asyncCalls > 0) return;
          confirmation.fn = Vanto.empty;
          this.$callback(callback);
        },
      };
      const event: SettingsChange = {
        name: 'changingEnvironment',
        changedProperties,
        asyncCalls: 1,
        callback: confirmation,
      };
      this.$raiseEvent(event);
      this.$raiseEvent({ name: 'environmentChanged', changedProperties });
      this.$callback(confirmation);
    },

    updateEnvironment(settings: PartialSettings, callback?: Callback | null): void {
      this.setEnvironment(settings, callback, true);
    },
  },
});
