import type { StorageConfiguration } from './StorageConfiguration';

/** A store over one of the browser's storages. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.HTML5Storage',
  $extends: 'vanto.storage.AbstractStorage',
  $statics: {
    UNAVAILABLE: '%1 not supported by the browser.',
  },
  $fields: {} as { storage: Storage; _onStorageEvent: (event: StorageEvent) => void },
  $constructor: function (configuration: StorageConfiguration | undefined, type: 'localStorage' | 'sessionStorage') {
    this.$AbstractStorage.constructor.call(this, configuration);
    this.type = type;
    this.storage = Vanto.$window[type];
    if (!this.storage) {
      this.$logError(this.UNAVAILABLE, [type]);
      this.$AbstractStorage.$destructor.call(this);
      throw new Error(type);
    }
    this._onStorageEvent = (event) => this._passOn(event);
    Vanto.$window.addEventListener('storage', this._onStorageEvent);
  },
  $destructor: function () {
    Vanto.$window.removeEventListener('storage', this._onStorageEvent);
    this.$AbstractStorage.$destructor.call(this);
  },
  $prototype: {
    _get(fullKey: string): string | null {
      return this.storage.getItem(fullKey);
    },
    _set(fullKey: string, text: string): void {
      this.storage.setItem(fullKey, text);
    },
    _remove(fullKey: string): void {
      this.storage.removeItem(fullKey);
    },
    _clear(): void {
      this.storage.clear();
    },

    /** Tells what another window has changed. */
    _passOn({ key, oldValue, newValue, url }: StorageEvent): void {
      if (vanto.storage.EventBus.stop || (key !== null && !key.startsWith(this.namespace))) return;
      const [before, after] = [oldValue, newValue].map((text) => {
        try {
          return text === null ? null : this.serializer.parse(text);
        } catch {
          return text;
        }
      });
      this.$raiseEvent({ name: 'change', key, oldValue: before, newValue: after, url });
    },
  },
});
