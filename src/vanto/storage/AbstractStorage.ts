import type { BusEvent } from './BusEvent';
import type { Serializer, StorageConfiguration } from './StorageConfiguration';

/**
 * The base class for storing values. Converts each value to text, and adds the namespace to its key. Subclasses read
 * and write the text.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.AbstractStorage',
  $implements: ['vanto.storage.IStorage'],
  $dependencies: ['vanto.storage.EventBus', 'vanto.utils.json.JsonSerializer'],
  $statics: {
    INVALID_SERIALIZER: 'Invalid serializer configuration. Make sure it implements vanto.utils.json.ISerializer',
    INVALID_NAMESPACE: 'Inavlid namespace configuration. Must be a string.',
    EVENT_KEYS: ['name', 'key', 'oldValue', 'newValue', 'url'],
  },
  $fields: {} as {
    /** The name of the browser's storage, such as "localStorage". */
    type: string;
    serializer: Serializer;
    /** The prefix of all keys. */
    namespace: string;
    _ownSerializer: vanto.utils.json.JsonSerializer | null;
  },
  $constructor: function ({ serializer, namespace }: StorageConfiguration = {}) {
    this.$JsObject.constructor.call(this);
    const isValidSerializer = !!serializer?.serialize && !!serializer.parse;
    if (serializer && !isValidSerializer) this.$logError(this.INVALID_SERIALIZER);
    this._ownSerializer = isValidSerializer ? null : new vanto.utils.json.JsonSerializer(true);
    this.serializer = this._ownSerializer ?? (serializer as Serializer);
    const isText = vanto.utils.Type.isString(namespace);
    if (namespace && !isText) this.$logError(this.INVALID_NAMESPACE);
    this.namespace = namespace && isText ? `${namespace}$` : '';
    vanto.storage.EventBus.$on({ change: this._onBusChange, scope: this });
  },
  $destructor: function () {
    vanto.storage.EventBus.$unregisterListeners(this);
    this._ownSerializer?.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _get(_fullKey: string): string | null {
      return null;
    },
    _set(_fullKey: string, _text: string): void {},
    _remove(_fullKey: string): void {},
    _clear(): void {},

    /** Returns the stored value, or null if there is none. Throws an error if the stored text can't be parsed. */
    getItem<T>(key: string): T | null {
      const text = this._get(this.namespace + key);
      return text === null ? null : (this.serializer.parse(text) as T);
    },

    /**
     * Like `getItem`, but returns null if the stored text can't be parsed. Also removes such text, because `setItem`
     * would otherwise always fail for this key.
     */
    getItemOrRemoveInvalid<T>(key: string): T | null {
      try {
        return this.getItem(key);
      } catch {
        this._remove(this.namespace + key);
        return null;
      }
    },

    setItem(key: string, value: unknown): void {
      const oldValue = this.getItem(key);
      const text = this.serializer.serialize(value, { reversible: true, keepMetadata: false });
      if (text === null) throw new Error(`The value for ${key} cannot be serialized`);
      // Parse the text before it is stored, so that text that can't be read back is never stored.
      const newValue = this.serializer.parse(text);
      this._changeWithoutBrowserEvents(() => this._set(this.namespace + key, text));
      vanto.storage.EventBus.notifyChange(this.type, key, newValue, oldValue, this.namespace);
    },

    removeItem(key: string): void {
      const oldValue = this.getItem(key);
      if (oldValue === null) return;
      this._changeWithoutBrowserEvents(() => this._remove(this.namespace + key));
      vanto.storage.EventBus.notifyChange(this.type, key, null, oldValue, this.namespace);
    },

    /** Clears the browser's whole storage, including the values of other namespaces. */
    clear(): void {
      this._changeWithoutBrowserEvents(() => this._clear());
      vanto.storage.EventBus.notifyChange(this.type, null, null, null);
    },

    _changeWithoutBrowserEvents(write: () => void): void {
      vanto.storage.EventBus.stop = true;
      try {
        write();
      } finally {
        vanto.storage.EventBus.stop = false;
      }
    },

    _onBusChange({ key, oldValue, newValue, url, namespace }: BusEvent): void {
      if (key !== null && namespace !== this.namespace) return;
      this.$raiseEvent({ name: 'change', key, oldValue, newValue, url });
    },
  },
});
