/*
 * Gives objects logging, callbacks, events, interceptable method calls and disposal. Callbacks can
 * take several forms, which are reduced to a function and a scope before they run. Listeners are
 * kept per object in `_listeners`, by event name, and `$raiseEvent` runs them through `$callback`,
 * so an exception in one listener is logged and the others still run. Each listener also records
 * the source through which it was added, which lets an interface wrapper share the list of the
 * object it wraps. `$dispose` ends the cycle: it runs the destructor, then drops listeners,
 * interceptors and wrappers.
 */
import type {
  AnyFunction,
  Callback,
  CallbackObject,
  CallbackRecord,
  EventMap,
  EventObject,
  InterfaceWrapper,
  JsObject,
  ListenerMap,
} from '#types/definitions';
import { addInterceptor, callInterceptedMethod, type Intercepted, removeInterceptors } from '../global/interceptors';

interface Listener extends CallbackRecord {
  scope: object;
  /**
   * The object through which the listener was added: the observed object itself or, for example,
   * one of its interface wrappers. Its `$events` decide which events may be listened to.
   */
  src: object;
  once?: boolean;
  /**
   * Set on removal, because a notification in progress iterates over a copy of the list and would
   * otherwise still call the listener.
   */
  removed?: boolean;
}

/** Selects the listeners to remove by their `scope` and, if `fn` is given, by their function. */
interface RemovalCriteria extends Partial<CallbackRecord> {
  firstOnly?: boolean;
}

type Source = { $events?: EventMap };
type ObservedObject = JsObject & { _listeners?: Record<string, Listener[]> | null };

function isCallbackObject(callback: unknown): callback is CallbackObject {
  return !!(callback as CallbackObject | null)?.$Callback;
}

function isEventDeclared(source: object, event: string): boolean {
  // Uses `in`, so events inherited through the prototype of `$events` count as declared too.
  return !!(source as Source).$events && event in ((source as Source).$events as EventMap);
}

/**
 * Converts a callback to a record. The callback can be a function, a method name, an object with a `call` method, or
 * already a record.
 */
function toCallbackRecord(callback: unknown): CallbackRecord {
  // The callback object becomes the scope, so that its `call` method runs with the right `this`.
  if (isCallbackObject(callback)) return { fn: callback.call, scope: callback };
  const isRecord = !!callback && typeof callback === 'object';
  return isRecord ? (callback as CallbackRecord) : { fn: callback as AnyFunction | string };
}

/**
 * Creates a listener from an entry of a map such as `{ ready: fn, scope: this }`. Returns null if the entry is empty or
 * there is no scope.
 */
function createListener(callback: unknown, defaultScope: object | undefined, src: object): Listener | null {
  if (!callback) return null;
  // Copies the fields to a new object, so that the `once` and `removed` flags never end up in the
  // caller's record. The scope of the entry itself takes precedence over the scope of the map.
  const { fn, args, apply, resIndex, ...record } = toCallbackRecord(callback);
  const scope = record.scope ?? defaultScope;
  return scope ? { fn, scope, args, apply, resIndex, src } : null;
}

function addListeners(object: ObservedObject, listeners: ListenerMap, source: object, once: boolean): void {
  for (const event of Object.keys(listeners ?? {})) {
    if (event === 'scope') continue;
    // "*" stands for all events and needs no declaration. An invalid entry is logged and skipped,
    // and the remaining entries are still added.
    if (event !== '*' && !isEventDeclared(source, event)) {
      object.$logError(object.UNDECLARED_EVENT, [event, object.$classpath]);
      continue;
    }
    const listener = createListener(listeners[event], listeners.scope, source);
    if (!listener) {
      object.$logError(object.MISSING_SCOPE, [event]);
      continue;
    }
    if (once) listener.once = true;
    object._listeners ??= {};
    object._listeners[event] ??= [];
    // Duplicates are not filtered out: a listener that is added twice is called twice.
    object._listeners[event].push(listener);
  }
}

/** Removes the listeners of an event that match all given criteria or, with `firstOnly`, the first of them. */
function removeMatchingListeners(
  object: ObservedObject,
  event: string,
  criteria: { scope?: object | null; fn?: unknown; src?: object; firstOnly?: boolean },
): void {
  const listeners = object._listeners?.[event];
  if (!listeners) return;
  const { scope, fn, src, firstOnly } = criteria;
  for (let index = 0; index < listeners.length; index++) {
    const listener = listeners[index];
    // A criterion that is missing matches every listener. With only `scope` given, all listeners
    // of that scope are removed, whatever their function or source.
    if ((scope && listener.scope !== scope) || (fn && listener.fn !== fn) || (src && listener.src !== src)) continue;
    listener.removed = true;
    // The index steps back because `splice` moves the next listener into the current position,
    // which would otherwise be skipped.
    listeners.splice(index--, 1);
    if (firstOnly) break;
  }
  if (listeners.length === 0) delete object._listeners?.[event];
}

function notifyListeners(
  object: ObservedObject,
  listeners: Listener[] | undefined,
  event: EventObject,
  isWildcard: boolean,
): void {
  if (!listeners) return;
  // Iterates over a copy, since listeners may add or remove others. A listener added during the
  // notification is not in the copy.
  for (const listener of [...listeners]) {
    // A wildcard listener only gets events that its source declares. If it was added through a
    // wrapper, it doesn't see events that are missing from the wrapper's `$events`.
    if (listener.removed || (isWildcard && !isEventDeclared(listener.src, event.name))) continue;
    event.src = listener.src;
    if (listener.once) {
      // Removed before the call, so that the listener doesn't run again if it raises the same
      // event itself.
      removeMatchingListeners(object, isWildcard ? '*' : event.name, { scope: listener.scope, fn: listener.fn });
    }
    object.$callback(listener, event);
  }
  event.src = null;
}

const disposedMark = `${Vanto.FRAMEWORK_PREFIX}isDisposed`;

export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsObject',
  $constructor: function () {},
  $destructor: function () {
    (this as unknown as Record<string, boolean>)[disposedMark] = true;
  },
  $statics: {
    UNDECLARED_EVENT: 'undeclared event name: %1',
    MISSING_SCOPE: 'scope property is mandatory when adding or removing a listener (event: %1)',
    INTERFACE_NOT_SUPPORTED: "The '%1' interface is not supported on this object (of type '%2').",
    ASSERT_FAILURE: 'Assert #%1 failed in %2',
    CALLBACK_ERROR: 'An error occurred while processing a callback function: \ncalling class: %1\ncalled class: %2',
  },
  $prototype: {
    $logDebug(_message: string, _parameters?: unknown, _object?: unknown): string {
      return '';
    },
    $logInfo(_message: string, _parameters?: unknown, _object?: unknown): string {
      return '';
    },
    $logWarn(_message: string, _parameters?: unknown, _object?: unknown): string {
      return '';
    },
    /** Writes errors to the console until the logger replaces this method. */
    $logError(message: string, parameters?: unknown, exception?: unknown): string {
      const list = Array.isArray(parameters) ? parameters : [parameters];
      // Placeholders count from 1: with ["ready", "a.B"], "%1" becomes "ready" and "%2" becomes
      // "a.B". A single value that is not an array fills "%1".
      const text = parameters ? message.replace(/%(\d+)/g, (_all, index) => String(list[index - 1])) : message;
      console.error(text, exception ?? '');
      return '';
    },
    $logTimestamp(): void {},
    $startMeasure(): void {},
    $stopMeasure(): void {},

    $assert(id: number | string, condition: unknown): boolean {
      if (condition) return true;
      this.$logError(this.ASSERT_FAILURE, [id, this.$classpath]);
      return false;
    },

    $dispose(): void {
      const object = this as unknown as ObservedObject & Intercepted & { __$interfaces?: object };
      // The destructor runs first, while listeners, interceptors and wrappers still exist, so it
      // can still raise events.
      object.$destructor();
      object._listeners = null;
      object.__$interceptors = null;
      if (object.__$interfaces) vanto.core.Interfaces.disposeInterfaces(object as never);
    },

    $callback(callback: Callback | null | undefined, result?: unknown, message?: string): unknown {
      if (!callback) return;
      let scope: object = this;
      try {
        if (isCallbackObject(callback)) return callback.call(result);
        const record = callback as CallbackRecord;
        scope = record.scope ?? this;
        const fn = record.fn ?? callback;
        // A method name is looked up in the scope at the time of the call. If there is no such
        // method, the resulting exception is caught and logged below.
        const method = (typeof fn === 'string' ? (scope as Record<string, unknown>)[fn] : fn) as AnyFunction;
        if (record.apply !== true && !record.resIndex) return method.call(scope, result, record.args);
        const args = record.apply === true && Array.isArray(record.args) ? [...record.args] : [record.args];
        const position = record.resIndex ?? 0;
        // Inserts the result among the arguments. With `apply`, `args` [1, 2] and `resIndex` 1,
        // the method gets (1, result, 2). Without `resIndex` it gets (result, 1, 2), and a
        // negative `resIndex` leaves the result out.
        if (position >= 0) args.splice(position, 0, result);
        return method.apply(scope, args);
      } catch (error) {
        const calledClass = (scope as { $classpath?: string }).$classpath ?? '';
        // The exception is not passed on, so the caller gets undefined, just as from a callback
        // that returns nothing.
        this.$logError(message ?? this.CALLBACK_ERROR, [this.$classpath, calledClass], error);
      }
    },

    $normCallback(callback: Callback | string): CallbackRecord & { fn: AnyFunction } {
      const { args, resIndex, apply, fn, scope } = toCallbackRecord(callback);
      const target = scope ?? this;
      // Resolves a method name right away, unlike `$callback`. If the method is replaced later,
      // the returned record still refers to the old one.
      const method = typeof fn === 'string' ? (target as Record<string, AnyFunction>)[fn] : (fn as AnyFunction);
      return { fn: method, scope: target, args, resIndex, apply };
    },

    $addListeners(listeners: ListenerMap, source?: object): void {
      addListeners(this as unknown as ObservedObject, listeners, source ?? this, false);
    },

    $on(listeners: ListenerMap, source?: object): void {
      this.$addListeners(listeners, source);
    },

    $onOnce(listeners: ListenerMap, source?: object): void {
      addListeners(this as unknown as ObservedObject, listeners, source ?? this, true);
    },

    $removeListeners(listeners: ListenerMap, source?: object): void {
      const object = this as unknown as ObservedObject;
      if (!object._listeners) return;
      for (const event of Object.keys(listeners ?? {})) {
        if (event === 'scope' || !object._listeners[event]) continue;
        // An entry without a function, such as `{ scope: x }`, removes all listeners of that scope
        // for the event. Functions are compared by identity, so a listener added by method name
        // must be removed by the same name.
        const { fn, scope = listeners.scope, firstOnly } = toCallbackRecord(listeners[event]) as RemovalCriteria;
        if (!scope) {
          this.$logError(this.MISSING_SCOPE, [event]);
          continue;
        }
        removeMatchingListeners(object, event, { scope, fn, src: source, firstOnly });
      }
    },

    // Without arguments, removes all listeners. A wrapper passes itself as `source`, so only the
    // listeners added through that wrapper are removed.
    $unregisterListeners(scope?: object | null, source?: object): void {
      const object = this as unknown as ObservedObject;
      for (const event of Object.keys(object._listeners ?? {}))
        removeMatchingListeners(object, event, { scope, src: source });
    },

    $raiseEvent(event: string | { name: string; [field: string]: unknown }): void {
      const object = this as unknown as ObservedObject;
      const listeners = object._listeners;
      if (!listeners) return;
      const name = typeof event === 'string' ? event : event?.name;
      if (!name || !isEventDeclared(this, name)) {
        this.$logError(this.UNDECLARED_EVENT, [name, this.$classpath]);
        return;
      }
      const eventObject: EventObject = typeof event === 'string' ? { name } : event;
      notifyListeners(object, listeners[name], eventObject, false);
      // Wildcard listeners run after those of the named event and receive the same event object,
      // including any changes made to it.
      notifyListeners(object, listeners['*'], eventObject, true);
    },

    $addInterceptor(interfacePath: string, interceptor: Callback | object): void {
      addInterceptor(this as unknown as JsObject & Intercepted, interfacePath, interceptor);
    },

    $removeInterceptors(interfacePath: string, scope?: object | null, fn?: AnyFunction | string): void {
      removeInterceptors(this as unknown as JsObject & Intercepted, interfacePath, scope, fn);
    },

    // Interface wrappers call methods through here. A direct call to a method of the object
    // bypasses its interceptors.
    $call(interfacePath: string, member: string, args: ArrayLike<unknown>, callbackPosition?: number | null): unknown {
      const object = this as unknown as JsObject & Intercepted;
      const entries = object.__$interceptors?.[interfacePath]?.[member];
      if (!entries?.length) {
        return (this as unknown as Record<string, AnyFunction>)[member].apply(this, args as unknown[]);
      }
      // Passes a copy of the entries, so that interceptors added or removed during the call don't
      // change the list in use.
      return callInterceptedMethod(object, member, Array.from(args), callbackPosition ?? null, [...entries]);
    },

    $interface(path: string): InterfaceWrapper<unknown> {
      return vanto.core.Interfaces.getInterface(this as never, path as never) as never;
    },

    $alert(): void {
      const lines = Object.entries(this).map(([name, value]) => {
        if (value && (typeof value === 'object' || typeof value === 'function')) return `${name}:[${typeof value}]`;
        return `${name}:${typeof value === 'string' ? `"${value}"` : value}`;
      });
      Vanto.$window.alert([`## ${this.$classpath} ## `, ...lines].join('\n'));
    },

    toString(): string {
      return `[${this.$classpath}]`;
    },
  },
});
