import type { JsObject } from '#types/definitions';
import type { ChangeRecord } from './ChangeRecord';
import type { DataListener } from './DataListener';
import {
  addBackReference,
  buildBackReferences,
  type DataHolder,
  getBackReferences,
  isInternalKey,
  listenerKey,
  moveBackReference,
  parentKey,
  recursiveListenerKey,
  removeBackReference,
} from './json/backReferences';
import type { SerializerOptions } from './json/SerializerOptions';
import { memoize } from './memoize';

type Key = string | number;

type KeyedListener<R extends unknown[]> = [key: Key | null | undefined, listener: DataListener, ...rest: R];
type ListenerArguments<R extends unknown[]> = KeyedListener<R> | [listener: DataListener, ...rest: R];

interface Serializer {
  serialize(value: unknown, options?: SerializerOptions | null): string | null;
}

/** The keys under which an object in the data model stores the listeners for one of its properties. */
const getPropertyListenerKeys = memoize((key: Key) => ({
  plain: `${listenerKey}_${key}`,
  recursive: `${recursiveListenerKey}_${key}`,
}));

function getListenerKey(key: Key | null | undefined, recursive = false): string {
  if (key === null || key === undefined) return recursive ? recursiveListenerKey : listenerKey;
  return getPropertyListenerKeys(key)[recursive ? 'recursive' : 'plain'];
}

function collectListeners(storedListeners: unknown, listeners: DataListener[]): void {
  if (storedListeners) for (const listener of storedListeners as DataListener[]) listeners.push(listener);
}

/**
 * The key is optional in the arguments of `addListener` and `removeListener`. If it was omitted, inserts null in its
 * place.
 */
function insertOmittedKey<R extends unknown[]>(args: ListenerArguments<R>): KeyedListener<R> {
  return (vanto.utils.Type.isObject(args[0]) ? [null, ...args] : args) as KeyedListener<R>;
}

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Json',
  $singleton: true,
  $dependencies: ['vanto.utils.json.JsonSerializer'],
  $statics: {
    VALUE_CHANGED: 0,
    KEY_ADDED: 1,
    KEY_REMOVED: 2,
    SPLICE: 3,

    META_FOR_LISTENERS: listenerKey,
    META_FOR_RECLISTENERS: recursiveListenerKey,
    OBJECT_PARENT_PROPERTY: parentKey,

    NOT_OF_SPECIFIED_DH_TYPE: 'Invalid data holder type: expected to be an object or an array. Data holder provided: ',
    INVALID_SPLICE_PARAMETERS: 'Invalid splice parameters.',
    INVALID_JSON_CONTENT: 'An error occured while loading an invalid JSON content:\ncontext: %1\nJSON content:\n%2',
    INVALID_JSON_SERIALIZER_INSTANCE: 'The provided instance of JSON serializer does not have a serialize method.',
  },
  $fields: {} as { __defaultJsonSerializer: vanto.utils.json.JsonSerializer },
  $constructor: function () {
    this.__defaultJsonSerializer = new vanto.utils.json.JsonSerializer(true);
  },
  $destructor: function () {
    this.__defaultJsonSerializer.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Sets a property of an object or an element of a list. If this adds the property or changes its value, notifies
     * the listeners, except for `skippedListener`.
     */
    setValue<H extends object, K extends keyof H & Key>(
      holder: H,
      key: K,
      value: H[K],
      skippedListener?: DataListener | null,
      throwError?: boolean,
    ): H[K] | undefined {
      if (!this.__isValidContainer(holder, throwError)) return;
      const existed = Object.hasOwn(holder, key);
      const oldValue = existed ? holder[key] : undefined;
      (holder as H)[key] = value;
      if (existed && oldValue === value) return value;
      if (getBackReferences(holder) && !isInternalKey(key)) {
        removeBackReference(oldValue, holder, key);
        addBackReference(value, holder, key);
      }
      const change = existed ? this.VALUE_CHANGED : this.KEY_ADDED;
      this.__notifyListeners(holder, key, { change, newValue: value, oldValue }, skippedListener);
      return value;
    },

    /**
     * Returns the value of a key, or the default if the holder doesn't have that key. The key 0 always returns the
     * default.
     */
    getValue<H extends object, K extends keyof H & Key, D = undefined>(
      holder: H | null | undefined,
      key: K | null | undefined,
      defaultValue?: D,
    ): H[K] | D {
      return holder && key && Object.hasOwn(holder, key) ? holder[key] : (defaultValue as D);
    },

    deleteKey(holder: object, key: Key, skippedListener?: DataListener | null, throwError?: boolean): void {
      if (!this.__isValidContainer(holder, throwError) || !Object.hasOwn(holder, key)) return;
      const oldValue = holder[key];
      delete holder[key];
      if (getBackReferences(holder) && !isInternalKey(key)) removeBackReference(oldValue, holder, key);
      this.__notifyListeners(holder, key, { change: this.KEY_REMOVED, oldValue }, skippedListener);
    },

    /**
     * Replaces elements of a list and notifies the listeners. Returns the removed elements, or null if the parameters
     * are invalid.
     */
    splice<T>(list: T[], start: number, count: number, ...added: T[]): T[] | null {
      const type = vanto.utils.Type;
      if (!type.isArray(list) || !type.isNumber(start) || !type.isNumber(count) || !(count >= 0)) {
        this.$logError(this.INVALID_SPLICE_PARAMETERS, null, [list, start, count, ...added]);
        return null;
      }
      const lengthBefore = list.length;
      const index = start < 0 ? Math.max(start + lengthBefore, 0) : Math.min(start, lengthBefore);
      const removed = list.splice(index, count, ...added);
      if (removed.length === 0 && added.length === 0) return removed;

      const holder = list as unknown as DataHolder;
      const shift = added.length - removed.length;
      if (getBackReferences(holder)) {
        for (let offset = removed.length - 1; offset >= 0; offset--)
          removeBackReference(removed[offset], holder, index + offset);
        for (let offset = added.length - 1; offset >= 0; offset--)
          addBackReference(added[offset], holder, index + offset);
        if (shift !== 0) {
          for (let position = index + added.length; position < list.length; position++) {
            moveBackReference(list[position], holder, position - shift, position);
          }
        }
      }

      const end = shift === 0 ? index + added.length : Math.max(lengthBefore, list.length);
      for (let position = index; position < end; position++) {
        const listeners: DataListener[] = [];
        this.__retrievePropertySpecificListeners(holder, position, false, listeners);
        if (listeners.length === 0) continue;
        const change: ChangeRecord = {
          change: position < list.length ? this.VALUE_CHANGED : this.KEY_REMOVED,
          dataHolder: list,
          dataName: position,
          oldValue: position < index + removed.length ? removed[position - index] : list[position + shift],
        };
        if (position < list.length) change.newValue = list[position];
        this.__callListeners(listeners, change);
      }
      this.__notifyListeners(holder, null, { change: this.SPLICE, index, removed, added });
      return removed;
    },

    /** Inserts an element, by default at the end. */
    add<T>(list: T[], element: T, index?: number): void {
      this.splice(list, index ?? list?.length, 0, element);
    },

    removeAt(list: unknown[], index: number): void {
      this.splice(list, index, 1);
    },

    /** Adds a listener for one key of the holder, or for all changes of the holder if the key is null or omitted. */
    addListener(holder: object, ...args: ListenerArguments<[throwError?: boolean, recursive?: boolean]>): void {
      const [key, listener, throwError, recursive] = insertOmittedKey<[boolean?, boolean?]>(args);
      if (!this.__isValidContainer(holder, throwError)) return;
      const name = getListenerKey(key, recursive);
      holder[name] ??= [];
      const listeners = holder[name] as DataListener[];
      if (!listeners.includes(listener)) listeners.push(listener);
      if (recursive) buildBackReferences(holder);
    },

    removeListener(holder: object | null | undefined, ...args: ListenerArguments<[recursive?: boolean]>): void {
      const [key, listener, recursive] = insertOmittedKey<[boolean?]>(args);
      const name = getListenerKey(key, recursive);
      const listeners = (holder as DataHolder | null | undefined)?.[name] as DataListener[] | undefined;
      if (!listeners || !vanto.utils.Array.remove(listeners, listener)) return;
      if (listeners.length === 0) delete (holder as DataHolder)[name];
    },

    /**
     * Returns a copy without the framework's metadata. Unless `keepColonKeys` is true, also omits all other keys that
     * contain a colon. If `keys` is given, only these keys are copied from the top level.
     */
    copy<T>(value: T, deep = true, keys?: readonly string[] | null, keepColonKeys = false): T {
      const type = vanto.utils.Type;
      if (type.isDate(value)) return new Date(value.getTime()) as T;
      if (!type.isArray(value) && !type.isObject(value)) return value;
      const source = value as DataHolder;
      const copy = (type.isArray(value) ? [] : {}) as DataHolder;
      for (const key of Object.keys(source)) {
        if (key.includes(':') && (!keepColonKeys || this.isMetadata(key))) continue;
        if (keys && !keys.includes(key)) continue;
        copy[key] = deep ? this.copy(source[key], true, null, keepColonKeys) : source[key];
      }
      return copy as T;
    },

    /**
     * Copies the content of the source into the target. If `merge` is true, nested objects and lists that exist in both
     * are merged instead of replaced.
     */
    inject(source: unknown, target: unknown, merge = false): boolean {
      const type = vanto.utils.Type;
      const mergeValue = (value: unknown, currentValue: unknown): unknown => {
        if (!merge || !currentValue) return value;
        if (type.isDate(value)) return new Date(value.getTime());
        return type.isContainer(value) && this.inject(value, currentValue, true) ? currentValue : value;
      };
      if (type.isArray(source) && type.isArray(target)) {
        const offset = merge ? 0 : target.length;
        for (let index = 0, { length } = source; index < length; index++) {
          target[offset + index] = mergeValue(source[index], target[offset + index]);
        }
        return true;
      }
      if (!type.isObject(source) || !type.isObject(target)) return false;
      for (const key of Object.keys(source)) {
        // Skip `__proto__`, since it could change the prototype that all objects share. Also skip `parentKey`, which
        // lists the objects that contain the source, not those that contain the target.
        if (key === '__proto__' || key === parentKey) continue;
        // Keep the metadata that the target already has, such as its listeners.
        if (this.isMetadata(key) && target[key]) continue;
        this.setValue(target, key, mergeValue(source[key], target[key]));
      }
      return true;
    },

    /**
     * Whether the container has all properties or elements of the subset, with the same values. Nested objects and
     * lists are compared in the same way. Keys with a colon are ignored.
     */
    contains(container: unknown, subset: unknown): boolean {
      const type = vanto.utils.Type;
      if (type.isArray(container) && type.isArray(subset)) {
        return subset.every((value, index) => this.contains(container[index], value));
      }
      if (type.isObject(container) && type.isObject(subset)) {
        return Object.keys(subset).every((key) => key.includes(':') || this.contains(container[key], subset[key]));
      }
      if (type.isDate(container) && type.isDate(subset)) return container.getTime() === subset.getTime();
      return container === subset;
    },

    equals(first: unknown, second: unknown): boolean {
      return this.contains(first, second) && this.contains(second, first);
    },

    isMetadata(key: unknown): boolean {
      return typeof key === 'string' && key.startsWith(Vanto.FRAMEWORK_PREFIX);
    },

    /** Returns a deep copy without the framework's metadata. */
    removeMetadata<T>(value: T): T {
      if (!vanto.utils.Type.isContainer(value)) return value;
      const source = value as unknown as DataHolder;
      const copy = (Array.isArray(value) ? [] : {}) as DataHolder;
      for (const key of Object.keys(source)) {
        if (!this.isMetadata(key)) copy[key] = this.removeMetadata(source[key]);
      }
      return copy as T;
    },

    /** Parses strict JSON. Logs an error and returns null if the text is invalid. */
    load<T = unknown>(text: unknown, context?: unknown, errorMessage?: string | null): T | null {
      const json = String(text);
      try {
        return JSON.parse(json) as T;
      } catch (error) {
        const contextName = (context as JsObject | null | undefined)?.$classpath ?? context;
        this.$logError(errorMessage ?? this.INVALID_JSON_CONTENT, [contextName, json], error);
        return null;
      }
    },

    convertToJsonString(value: unknown, options?: SerializerOptions | null, serializer?: Serializer): string | null {
      const writer = serializer ?? this.__defaultJsonSerializer;
      if (typeof writer.serialize === 'function') return writer.serialize(value, options);
      this.$logError(this.INVALID_JSON_SERIALIZER_INSTANCE);
      return null;
    },

    /**
     * Whether the holder is a plain object or an array, as required for data with listeners. If it isn't, throws or
     * logs an error.
     */
    __isValidContainer(holder: unknown, throwError?: boolean): holder is DataHolder {
      if (vanto.utils.Type.isContainer(holder)) return true;
      if (throwError) throw { code: this.NOT_OF_SPECIFIED_DH_TYPE };
      this.$logError(this.NOT_OF_SPECIFIED_DH_TYPE, null, holder);
      return false;
    },

    /**
     * Notifies the listeners for `key` and for the whole `holder`, and the recursive listeners of the objects that
     * contain the holder.
     */
    __notifyListeners(
      holder: DataHolder,
      key: Key | null,
      change: Partial<ChangeRecord>,
      skippedListener?: DataListener | null,
    ): void {
      const listeners: DataListener[] = [];
      this.__retrieveListeners(holder, key, false, listeners);
      if (listeners.length === 0) return;
      change.dataHolder = holder;
      if (key !== null) change.dataName = key;
      this.__callListeners(listeners, change as ChangeRecord, skippedListener);
    },

    __callListeners(listeners: DataListener[], change: ChangeRecord, skippedListener?: DataListener | null): void {
      for (const listener of listeners) {
        if (listener !== skippedListener) this.$callback(listener as never, change);
      }
    },

    /**
     * Collects the listeners of the holder and then the recursive listeners of its parents. `passed` contains the
     * holders that were already visited. If the search reaches one of them again, only the listeners for `key` are
     * added.
     */
    __retrieveListeners(
      holder: DataHolder,
      key: Key | null,
      recursiveOnly: boolean,
      listeners: DataListener[],
      passed?: Set<DataHolder>,
    ): void {
      if (key !== null) this.__retrievePropertySpecificListeners(holder, key, recursiveOnly, listeners);
      if (passed?.has(holder)) return;
      collectListeners(holder[recursiveListenerKey], listeners);
      if (!recursiveOnly) collectListeners(holder[listenerKey], listeners);
      const references = getBackReferences(holder);
      if (!references?.length) return;
      const visitedHolders = passed ?? new Set();
      visitedHolders.add(holder);
      for (const { parent, property } of references)
        this.__retrieveListeners(parent, property, true, listeners, visitedHolders);
    },

    __retrievePropertySpecificListeners(
      holder: DataHolder,
      key: Key,
      recursiveOnly: boolean,
      listeners: DataListener[],
    ): void {
      const keys = getPropertyListenerKeys(key);
      collectListeners(holder[keys.recursive], listeners);
      if (!recursiveOnly) collectListeners(holder[keys.plain], listeners);
    },
  },
});
