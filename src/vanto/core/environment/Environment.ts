import type { Callback } from '#types/definitions';

/** Manages the settings for the language, the debug mode and the development mode. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.environment.Environment',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.core.environment.EnvironmentBaseCfgBeans'],
  $events: {
    debugChanged: 'Debug mode was switched on or off.',
  },
  $statics: {
    INVALID_LOCALE: "Error: the locale '%1' is not in correct format",
  },
  $prototype: {
    _cfgPackage: 'vanto.core.environment.EnvironmentBaseCfgBeans.AppCfg',

    /** Returns the language with its region, such as "fr_FR", or only the language if there is no region. */
    getLanguage(): string {
      const { primaryLanguage, region } = this.checkApplicationSettings('language');
      return primaryLanguage.toLowerCase() + (region ? `_${region.toUpperCase()}` : '');
    },

    getRegion(): string | undefined {
      return this.checkApplicationSettings('language').region;
    },

    /**
     * Sets the locale to a value such as "fr_FR" or "fr", or to an empty string. Calls back when the texts have loaded
     * or failed to load. If the locale is invalid, calls back at once with `true`, which means failure.
     */
    setLanguage(locale: string, callback?: Callback | null): void {
      if (!/^(..(_..)?)?$/.test(locale ?? '-')) {
        this.$logError(this.INVALID_LOCALE, [locale]);
        this.$callback(callback, true);
        return;
      }
      const [primaryLanguage, region] = locale.split('_');
      vanto.core.AppEnvironment.setEnvironment({ language: { primaryLanguage, region } }, callback);
    },

    isDebug(): boolean {
      return this.checkApplicationSettings('appSettings')?.debug ?? false;
    },
    setDebug(debug: boolean): void {
      if (!vanto.utils.Type.isBoolean(debug) || debug === this.isDebug()) return;
      vanto.core.AppEnvironment.updateEnvironment({ appSettings: { debug } });
    },

    isDevMode(): boolean {
      return this.checkApplicationSettings('appSettings')?.devMode ?? false;
    },
    setDevMode(devMode: boolean): void {
      if (!vanto.utils.Type.isBoolean(devMode) || devMode === this.isDevMode()) return;
      vanto.core.AppEnvironment.updateEnvironment({ appSettings: { devMode } });
    },

    _applyEnvironment(callback: Callback | null): void {
      const debug = this.isDebug();
      if (debug !== Vanto.debug) {
        Vanto.debug = debug;
        vanto.core.JsonValidator._options.checkEnabled = debug;
        vanto.core.Log.setLoggingLevel('*', debug ? vanto.core.Log.LEVEL_DEBUG : vanto.core.Log.LEVEL_ERROR);
        this.$raiseEvent('debugChanged');
      }
      if (vanto.core.ResMgr) vanto.core.ResMgr.changeLocale(this.getLanguage(), callback);
      else this.$callback(callback);
    },
  },
});
