import type { Callback } from '#types/definitions';
import type { NavigationStorage } from '../SiteConfiguration';

interface KnownPage {
  id: string;
  /** The time at which the page was last shown, in milliseconds since 1970. */
  age: number;
}

/** The base class of the navigation managers. Stores which page belongs to each URL. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.BaseNavigationManager',
  $dependencies: ['vanto.storage.LocalStorage', 'vanto.utils.Event', 'vanto.utils.Type'],
  $statics: {
    STORAGE_KEY_PREFIX: 'vt_pe_navigation_cache',
    /** How long URLs are stored by default, in seconds. */
    EXPIRATION_TIME: 86400,
  },
  $fields: {} as {
    _navigate: Callback | null;
    /** The page that was last shown at each URL. */
    _cache: Record<string, KnownPage>;
    /**
     * The browser storage in which `_cache` is saved. Null if the site doesn't save the URLs, and after the final save.
     */
    _store: vanto.storage.LocalStorage | null;
    _storageKey: string;
    _expiresAfter: number;
  },
  $constructor: function (navigate?: Callback | null, storage?: NavigationStorage) {
    this.$JsObject.constructor.call(this);
    const { active = false, suffix = '', expiresAfter } = storage ?? {};
    this._navigate = navigate ?? null;
    this._storageKey = this.STORAGE_KEY_PREFIX + suffix;
    this._expiresAfter = typeof expiresAfter === 'number' ? expiresAfter : this.EXPIRATION_TIME;
    this._store = active ? new vanto.storage.LocalStorage() : null;
    const storedPages = this._store?.getItemOrRemoveInvalid<Record<string, KnownPage>>(this._storageKey);
    this._cache = vanto.utils.Type.isObject(storedPages) ? storedPages : {};
    if (!this._store) return;
    vanto.utils.Event.addListener(Vanto.$window, 'unload', { fn: this._saveCache, scope: this });
    this._removeExpiredEntries();
  },
  $destructor: function () {
    this._navigate = null;
    this._saveCache();
    this._cache = {};
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Returns the current URL. Subclasses override this method. */
    getUrl(): string {
      return '';
    },

    /** Returns the id of the page that was last shown at the current URL, or null if it isn't known. */
    getPageId(): string | null {
      return this._cache[this.getUrl()]?.id ?? null;
    },

    getCache(): Record<string, KnownPage> {
      return this._cache;
    },

    _addToCache(url: string, pageId: string): void {
      this._cache[url] = { id: pageId, age: Date.now() };
    },

    _removeExpiredEntries(): void {
      const oldestValidTime = Date.now() - this._expiresAfter * 1000;
      for (const [url, page] of Object.entries(this._cache)) {
        if (!(page?.age >= oldestValidTime)) delete this._cache[url];
      }
    },

    _saveCache(): void {
      const store = this._store;
      if (!store) return;
      this._store = null;
      vanto.utils.Event.removeListener(Vanto.$window, 'unload', { fn: this._saveCache, scope: this });
      this._removeExpiredEntries();
      // `$callback` catches and logs errors, for example if the storage is full. The URLs are then not saved.
      this.$callback(() => store.setItem(this._storageKey, this._cache));
      store.$dispose();
    },
  },
});
