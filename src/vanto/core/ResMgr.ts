import type { Callback } from '#types/definitions';

/** Remembers which resource classes are in use, and loads them anew when the language changes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.ResMgr',
  $singleton: true,
  $dependencies: ['vanto.core.environment.Environment'],
  $fields: {} as {
    /** "fr_FR", "fr" or empty. */
    currentLocale: string;
    /** Class path to the locale in which its file was last asked for. */
    loadedResources: Record<string, string>;
  },
  $constructor: function () {
    this.currentLocale = vanto.core.environment.Environment.getLanguage();
    this.loadedResources = {};
  },
  $prototype: {
    /** Calls back when every resource class has its texts in the new language, or has failed. */
    changeLocale(locale: string, callback?: Callback | null): void {
      this.currentLocale = locale;
      vanto.core.ClassMgr.unloadClassesByType('RES');
      const end = (): void => {
        this.$callback(callback);
      };
      Vanto.load({ resources: Object.keys(this.loadedResources), oncomplete: end, onerror: end });
    },

    addResFile(classpath: string): void {
      this.loadedResources[classpath] = this.currentLocale;
    },

    getResourceLocale(classpath: string): string | undefined {
      return this.loadedResources[classpath];
    },

    /** The locale just tried and the next one to try, which is recorded for the class. */
    getFallbackLocale(classpath: string): { currResLocale: string; newResLocale: string } {
      const currResLocale = this.loadedResources[classpath] ?? this.currentLocale;
      const newResLocale = currResLocale.includes('_') ? currResLocale.split('_')[0] : '';
      this.loadedResources[classpath] = newResLocale;
      return { currResLocale, newResLocale };
    },
  },
});
