import type { CacheContent } from './CacheItem';

/** The shared memory of the loaders: every class, logical file and address they handle, with its status. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Cache',
  $singleton: true,
  $statics: {
    STATUS_NEW: 1,
    STATUS_LOADING: 2,
    STATUS_AVAILABLE: 3,
    STATUS_ERROR: 4,
    /** File ending per kind of class. */
    EXTENSION_MAP: {
      JS: '.js',
      TPL: '.tpl',
      CSS: '.tpl.css',
      TML: '.tml',
      CML: '.cml',
      TXT: '.tpl.txt',
      RES: '.js',
    },
  },
  $fields: {} as { content: { [C in keyof CacheContent]?: Record<string, CacheContent[C]> } },
  $constructor: function () {
    this.content = {};
  },
  $prototype: {
    /** The item under that key; a missing one is made only when `create` is true. */
    getItem<C extends keyof CacheContent, Create extends boolean = false>(
      category: C,
      key: string,
      create?: Create,
    ): CacheContent[C] | (Create extends true ? never : undefined) {
      const content = this.content as Record<C, Record<string, CacheContent[C]> | undefined>;
      if (create === true) {
        content[category] ??= {} as Record<string, CacheContent[C]>;
        content[category][key] ??= { status: this.STATUS_NEW, value: null } as CacheContent[C];
      }
      return content[category]?.[key] as CacheContent[C];
    },

    /** The logical path of a class that was loaded from a file. */
    getFilename(classpath: string): string | undefined {
      const { file, content: type } = this.getItem('classes', classpath) ?? {};
      return file ?? (type && classpath.replaceAll('.', '/') + this.EXTENSION_MAP[type]);
    },
  },
});
