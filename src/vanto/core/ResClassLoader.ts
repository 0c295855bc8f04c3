/*
 * Loads the texts of one resource class for the current locale, either from a plain file or, for
 * class paths ending in ".Res" outside development mode, from an address made by `RequestMgr`.
 * `_loadFile` picks the path, the parent class downloads it, and `_onClassDefinitionReceive`
 * decides whether to accept the content, try a broader locale or report a failure. `ResMgr` holds
 * the locale last requested for each class path, and both the fallback and a language change
 * depend on it.
 */
import type { LoaderType } from '#types/definitions';

interface ResourcesRecord {
  $classpath: string;
  $resources: Record<string, unknown>;
}

const definitionCall = 'Vanto.resourcesDefinition(';

/** Parses the definition in a resource file from the server. The text is treated as data and never executed. */
function parseResourcesDefinition(text: string): ResourcesRecord | null {
  // Keeps what lies between the opening call and the last ")". The argument must be strict JSON;
  // unquoted keys, for example, give null.
  const start = text.indexOf(definitionCall) + definitionCall.length;
  try {
    return JSON.parse(text.slice(start, text.lastIndexOf(')')));
  } catch {
    return null;
  }
}

/**
 * Loads a resource class, which contains translated texts. If the application package has no file for a locale such as
 * "fr_FR", tries the language "fr", then the file without a locale.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.ResClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $statics: {
    DEPRECATED_LOCALE: 'The locale %1 is deprecated and will be removed soon, please use %2 locale instead.',
    MISSING_LOCALE: "Error: the resource file '%1' for '%2' locale was not found",
    MISSING_RESOURCES: "Error: No resource file for '%1' could be found",
    /** Maps deprecated locales to their replacements. */
    DEPRECATED_LOCALES: { sp_AR: 'ar_SA', ko_KO: 'ko_KR', cn_CN: 'zh_CN', tw_TW: 'zh_TW' } as Record<string, string>,
  },
  $fields: {} as { serverResource: boolean; _locale: string },
  $constructor: function (classpath: string, type: LoaderType) {
    this.$ClassLoader.constructor.call(this, classpath, type);
    this.serverResource = false;
    // Registers the class path under the current locale, which is where `getFallbackLocale` starts
    // and how `changeLocale` knows what to reload.
    vanto.core.ResMgr.addResFile(classpath);
  },
  $prototype: {
    /** Determines the file from the current locale, then loads it. */
    _loadFile(): void {
      const classpath = this._refClasspath as string;
      const locale = vanto.core.ResMgr.currentLocale;
      const replacementLocale = this.DEPRECATED_LOCALES[locale];
      // This only warns: the file of the deprecated locale is still the one requested.
      if (replacementLocale) this.$logWarn(this.DEPRECATED_LOCALE, [locale, replacementLocale]);
      const isApplicationText = classpath.endsWith('.Res');
      const isWithoutLocale = !locale || (isApplicationText && vanto.core.environment.Environment.isDevMode());
      // Remembered so that `_onClassDefinitionReceive` can tell whether the language changed
      // during the download.
      this._locale = locale;
      this._refLogicalPath = `${vanto.core.ClassMgr.getBaseLogicalPath(classpath)}${isWithoutLocale ? '' : `_${locale}`}.js`;
      this.serverResource = isApplicationText && !vanto.core.environment.Environment.isDevMode();
      if (this.serverResource) this._loadResourcesFromServer(classpath, locale);
      else this.$ClassLoader._loadFile.call(this);
    },

    _loadResourcesFromServer(classpath: string, locale: string): void {
      // This object is shared with the callback as its `args`. The URL is read from `full` when
      // the callback runs, and a falsy value there counts as a load failure.
      const address = { full: '' };
      const loadFromAddress = (): void => {
        this._fullLogicalPath = address.full;
        if (address.full) this.$ClassLoader._loadFile.call(this);
        else this._reportLoadFailure(this.CLASS_LOAD_FAILURE);
      };
      // The module is the second to last part of the class path: "app.booking.Res" gives
      // "booking".
      const moduleName = classpath.split('.').at(-2) as string;
      const callback = { fn: loadFromAddress, scope: this, args: address };
      Vanto.load({
        classes: ['vanto.modules.RequestMgr'],
        oncomplete: () => vanto.modules.RequestMgr.createI18nUrl(moduleName, locale, callback),
        onerror: () => this._reportLoadFailure(this.CLASS_LOAD_FAILURE),
      });
    },

    _onClassDefinitionReceive(): void {
      if (this._isDefinitionCalled) return;
      const { DownloadMgr, ResMgr } = vanto.core;
      const classpath = this._refClasspath as string;
      if (this._locale !== ResMgr.currentLocale) {
        // The language changed while the file was loading, so load the file for the new language instead.
        ResMgr.addResFile(classpath);
        this._loadFile();
        return;
      }
      // A response can arrive without being a resource file, so the content must contain the
      // definition call before the parent class handles it.
      if (DownloadMgr.getFileContent(this._refLogicalPath)?.includes(definitionCall)) {
        this.$ClassLoader._onClassDefinitionReceive.call(this);
        return;
      }
      const { currResLocale, newResLocale } = ResMgr.getFallbackLocale(classpath);
      if (this.handleError) this.$logWarn(this.MISSING_LOCALE, [classpath, currResLocale]);
      const ending = newResLocale ? `_${newResLocale}.js` : '.js';
      // With locale "fr_FR", "Res_fr_FR.js" becomes "Res_fr.js", then "Res.js". That last path no
      // longer matches the pattern and stays the same, which ends the retries below. Server
      // resources are not retried at all.
      const logicalPath = this._refLogicalPath.replace(/_[a-z]{2}(_[A-Z]{2})?\.js$/, ending);
      if (this.serverResource || logicalPath === this._refLogicalPath) {
        this.$logError(this.MISSING_RESOURCES, [classpath]);
        vanto.core.ClassMgr.notifyClassLoadError(classpath);
        return;
      }
      this._refLogicalPath = logicalPath;
      // Calls the parent's method, because the one in this class would rebuild the path from the
      // current locale and undo the fallback.
      this.$ClassLoader._loadFile.call(this);
    },

    _loadClass(text: string, logicalPath: string): void {
      if (!this.serverResource) {
        this._runClassDefinition(text, logicalPath);
        return;
      }
      const record = parseResourcesDefinition(text);
      // The definition is registered only if it names the requested class and holds an object of
      // texts. Otherwise `_checkDefinitionCalled` runs without a definition having been made.
      if (record?.$classpath === this._refClasspath && vanto.utils.Type.isObject(record?.$resources)) {
        Vanto.resourcesDefinition(record as ResourcesRecord);
      }
      this._checkDefinitionCalled(logicalPath);
    },
  },
});
