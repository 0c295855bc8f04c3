import type { Callback } from '#types/definitions';

/** Tracks which classes with translated texts are in use, and reloads them when the language changes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.ResMgr',
  $singleton: true,
  $dependencies: ['vanto.core.environment.Environment'],
  $fields: {} as {
    /** The current locale, such as "fr_FR" or "fr", or an empty string. */
    currentLocale: string;
    /** Maps class paths to the locale in which their file was last requested. */
    loadedResources: Record<string, string>;
  },
  $constructor: function () {
    this.currentLocale = vanto.core.environment.Environment.getLanguage();
    this.loadedResources = {};
  },
  $prototype: {
    /**
     * Changes the locale, and loads the translated texts in the new language. Calls back once all of them have been
     * loaded or have failed to load.
     */
    changeLocale(locale: string, callback?: Callback | null): void {
      this.currentLocale = locale;
      vanto.core.ClassMgr.unloadClassesByType('RES');
      const onEnd = (): void => {
        this.$callback(callback);
      };
      Vanto.load({ resources: Object.keys(this.loadedResources), oncomplete: onEnd, onerror: onEnd });
    },

    addResFile(classpath: string): void {
      this.loadedResources[classpath] = this.currentLocale;
    },

    getResourceLocale(classpath: string): string | undefined {
      return this.loadedResources[classpath];
    },

    /**
     * Called when a class has no file for the requested locale. Returns that locale and the next one to try, such as
     * "fr_FR" and "fr". Stores the next one in `loadedResources`.
     */
    getFallbackLocale(classpath: string): { currResLocale: string; newResLocale: string } {
      const currResLocale = this.loadedResources[classpath] ?? this.currentLocale;
      const newResLocale = currResLocale.includes('_') ? currResLocale.split('_')[0] : '';
      this.loadedResources[classpath] = newResLocale;
      return { currResLocale, newResLocale };
    },
  },
});
