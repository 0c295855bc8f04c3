/*
 * Wraps the browser's key-value storage, and turns changes made in other windows into `change`
 * events. The constructor picks the storage by its type, and four small methods read, write,
 * remove and clear its text entries. The browser's `storage` event goes through
 * `_raiseChangeEvent`, which drops events that do not concern this object and parses the values.
 * The window listener follows the object's own listeners, because `$init` wraps the methods that
 * add or remove them.
 */
import type { AnyFunction } from '#types/definitions';
import type { StorageConfiguration } from './StorageConfiguration';

const listenerMethods = ['$onOnce', '$addListeners', '$removeListeners', '$unregisterListeners'];

/** Stores values in the browser's `localStorage` or `sessionStorage`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.storage.HTML5Storage',
  $extends: 'vanto.storage.AbstractStorage',
  $statics: {
    UNAVAILABLE: '%1 not supported by the browser.',
  },
  $fields: {} as { storage: Storage; _onStorageEvent: (event: StorageEvent) => void; _listeners?: object | null },
  $constructor: function (configuration: StorageConfiguration | undefined, type: 'localStorage' | 'sessionStorage') {
    this.$AbstractStorage.constructor.call(this, configuration);
    this.type = type;
    this.storage = Vanto.$window[type];
    if (!this.storage) {
      this.$logError(this.UNAVAILABLE, [type]);
      // `_onStorageEvent` is not set yet and nothing listens on the window, so only the parent's
      // part has to be undone before the error is thrown.
      this.$AbstractStorage.$destructor.call(this);
      throw new Error(type);
    }
    // Kept in a field because `removeEventListener` needs the same function that was added. For
    // the same reason, adding it repeatedly registers it just once.
    this._onStorageEvent = (event) => this._raiseChangeEvent(event);
  },
  $destructor: function () {
    Vanto.$window.removeEventListener('storage', this._onStorageEvent);
    this.$AbstractStorage.$destructor.call(this);
  },
  $prototype: {
    // The table must already contain the four methods, since each wrapper calls the inherited one
    // first and then checks which listeners are left.
    $init(table: Record<string, AnyFunction>): void {
      for (const name of listenerMethods) {
        const inherited = table[name];
        table[name] = function (this: { _updateStorageListener(): void }, ...args: unknown[]): void {
          inherited.apply(this, args);
          this._updateStorageListener();
        };
      }
    },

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

    /**
     * Starts or stops listening to changes made by other windows. This is only needed while this object has listeners
     * itself.
     */
    _updateStorageListener(): void {
      const hasListeners = Object.keys(this._listeners ?? {}).length > 0;
      Vanto.$window[hasListeners ? 'addEventListener' : 'removeEventListener'](
        'storage',
        this._onStorageEvent as EventListener,
      );
    },

    /** Raises an event for a change that another window has made in this namespace. */
    _raiseChangeEvent({ key, oldValue, newValue, url }: StorageEvent): void {
      // A null key means that the whole storage was cleared, which concerns every namespace. With
      // the namespace "a:", the key "b:x" is ignored and "a:x" is reported.
      if (vanto.storage.EventBus.stop || (key !== null && !key.startsWith(this.namespace))) return;
      // Null stays null, as it stands for a missing value. Text that the serializer can't parse is
      // passed on as it is, so one unreadable entry does not suppress the event.
      const [parsedOldValue, parsedNewValue] = [oldValue, newValue].map((text) => {
        try {
          return text === null ? null : this.serializer.parse(text);
        } catch {
          return text;
        }
      });
      this.$raiseEvent({ name: 'change', key, oldValue: parsedOldValue, newValue: parsedNewValue, url });
    },
  },
});
