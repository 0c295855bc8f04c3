import type { Callback } from '#types/definitions';
import type { NavigationStorage } from '../SiteConfiguration';

interface KnownPage {
  id: string;
  /** When the page was last shown, in milliseconds. */
  age: number;
}

/** Base of the navigation managers: remembers which page each address belongs to. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.BaseNavigationManager',
  $dependencies: ['vanto.storage.LocalStorage', 'vanto.utils.Event', 'vanto.utils.Type'],
  $statics: {
    STORAGE_KEY_PREFIX: 'vt_pe_navigation_cache',
    /** In seconds. */
    EXPIRATION_TIME: 86400,
  },
  $fields: {} as {
    _navigate: Callback | null;
    /** By address. */
    _cache: Record<string, KnownPage>;
    /** Present until the addresses are saved. */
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
    const known = this._store?.getItemOrDrop<Record<string, KnownPage>>(this._storageKey);
    this._cache = vanto.utils.Type.isObject(known) ? known : {};
    if (!this._store) return;
    vanto.utils.Event.addListener(Vanto.$window, 'unload', { fn: this._save, scope: this });
    this._dropOldEntries();
  },
  $destructor: function () {
    this._navigate = null;
    this._save();
    this._cache = {};
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** The present address, as this manager writes it. */
    getUrl(): string {
      return '';
    },

    /** The page that was shown at the present address. */
    getPageId(): string | null {
      return this._cache[this.getUrl()]?.id ?? null;
    },

    getCache(): Record<string, KnownPage> {
      return this._cache;
    },

    _addEntry(url: string, pageId: string): void {
      this._cache[url] = { id: pageId, age: Date.now() };
    },

    _dropOldEntries(): void {
      const limit = Date.now() - this._expiresAfter * 1000;
      for (const [url, page] of Object.entries(this._cache)) {
        if (!(page?.age >= limit)) delete this._cache[url];
      }
    },

    _save(): void {
      const store = this._store;
      if (!store) return;
      this._store = null;
      vanto.utils.Event.removeListener(Vanto.$window, 'unload', { fn: this._save, scope: this });
      this._dropOldEntries();
      // A full storage is logged and costs only the memory of the addresses
      this.$callback(() => store.setItem(this._storageKey, this._cache));
      store.$dispose();
    },
  },
});
