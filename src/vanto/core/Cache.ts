import type { CacheContent } from './CacheItem';

/**
 * The state that the class loaders and file loaders share: the status of every class, file and URL that they handle.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Cache',
  $singleton: true,
  $statics: {
    STATUS_NEW: 1,
    STATUS_LOADING: 2,
    STATUS_AVAILABLE: 3,
    STATUS_ERROR: 4,
    /** The file extension for each type of class. */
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
    /**
     * Returns the item with this key. If there is none, creates it if `create` is true, and otherwise returns
     * undefined.
     */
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

    /**
     * Returns the logical path of the class's file, such as "vanto/core/Log.js". Undefined if the class was defined
     * without being requested from a loader.
     */
    getFilename(classpath: string): string | undefined {
      const { file, content: type } = this.getItem('classes', classpath) ?? {};
      return file ?? (type && classpath.replaceAll('.', '/') + this.EXTENSION_MAP[type]);
    },
  },
});
