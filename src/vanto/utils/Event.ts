import type { CallbackObject, CallbackRecord } from '#types/definitions';

type Callback = CallbackRecord | CallbackObject;
type Collection = ArrayLike<EventTarget>;
/** An element, the document, the window, the id of an element, or a collection of them. */
type Target = EventTarget | Collection | string | null | undefined;

interface Registration {
  target: EventTarget;
  type: string;
  /** What the caller passed; the registration is found again by it. */
  callback: Callback;
  /** What is called: the caller's callback object, or one made from the record. */
  callbackObject: CallbackObject;
  handler: (event: Event) => unknown;
  capture: boolean;
}

/** Focus events do not bubble: they are caught on their way down. */
const captured: Record<string, string | undefined> = { focusin: 'focus', focusout: 'blur' };

function toPlatformType(name: string): string {
  if (name === 'mousewheel' && !vanto.core.Browser.isWebkit) return 'DOMMouseScroll';
  return captured[name] ?? name;
}

function isCollection(target: Target): target is Collection {
  if (typeof target !== 'object' || vanto.utils.Type.isHTMLElement(target)) return false;
  return !!(target as Collection | null)?.length && !!(target as Collection)[0];
}

function findTarget(target: Exclude<Target, Collection>): EventTarget | null {
  const element = typeof target === 'string' ? Vanto.$window.document.getElementById(target) : target;
  return vanto.utils.Type.isHTMLElement(element) ? element : null;
}

/** Drops the mouse moves that a browser repeats at the position it told last. */
function withoutRepetitions(callback: CallbackObject): (event: Event) => unknown {
  let last: { x: number; y: number; touches: string } | null = null;
  return (event) => {
    const { pageX: x, pageY: y, touches: list } = event as MouseEvent & Partial<TouchEvent>;
    const touches = Array.from(list ?? [], (touch) => `${touch.pageX}.${touch.pageY}|`).join('');
    if (last && last.x === x && last.y === y && (touches === '' || touches === last.touches)) return;
    last = { x, y, touches };
    return callback.call(event);
  };
}

/** A callback object that the caller passed stays the caller's. */
function release({ callback, callbackObject }: Registration): void {
  if (callbackObject !== callback) (callbackObject as vanto.utils.Callback).$dispose();
}

/** The registry of all listeners on the document. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Event',
  $singleton: true,
  $dependencies: ['vanto.core.Browser', 'vanto.utils.Callback', 'vanto.utils.Type'],
  $statics: {
    INVALID_TARGET: "Unable to add '%2' event on element %1",
  },
  $fields: {} as {
    _registrations: Registration[];
    /** Listeners of the page's end; the platform knows only the one handler that calls them. */
    _unloadRegistrations: Registration[];
    _stopWaitingForUnload: (() => void) | null;
  },
  $constructor: function () {
    this._registrations = [];
    this._unloadRegistrations = [];
    this._stopWaitingForUnload = null;
  },
  $destructor: function () {
    this.reset();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Whether every registration succeeded. */
    addListener(target: Target, name: string, callback: Callback, capture = false): boolean {
      if (!callback) return false;
      if (isCollection(target)) {
        return Array.from(target, (item) => this.addListener(item, name, callback, capture)).every(Boolean);
      }
      const element = findTarget(target);
      if (!element) {
        if (typeof target === 'string') this.$logError(this.INVALID_TARGET, [target, name]);
        return false;
      }
      let callbackObject = callback as CallbackObject;
      if (!callbackObject.$Callback) {
        const record = callback as CallbackRecord;
        if (typeof record.fn !== 'function') return false;
        callbackObject = new vanto.utils.Callback({ ...record, scope: record.scope ?? element });
      }
      const type = toPlatformType(name);
      const isRepeated = type === 'mousemove' && vanto.core.Browser.isWebkit;
      const registration: Registration = {
        target: element,
        type,
        callback,
        callbackObject,
        handler: isRepeated ? withoutRepetitions(callbackObject) : (event) => callbackObject.call(event),
        capture: capture || name in captured,
      };
      if (type === 'unload') {
        this._waitForUnload();
      } else if (!this._connect(registration)) {
        return false;
      }
      this._getTable(type).push(registration);
      return true;
    },

    /** False when the platform refuses the listener. */
    _connect(registration: Registration): boolean {
      const { target, type, handler, capture } = registration;
      try {
        // Without the flag, preventDefault has no effect on touch and wheel events of the document
        target.addEventListener(type, handler, { capture, passive: false });
        return true;
      } catch (error) {
        this.$logError(this.INVALID_TARGET, [target, type], error);
        release(registration);
        return false;
      }
    },

    /** Removes the listener with this callback's function and scope, else the first one with its function. */
    removeListener(target: Target, name: string, callback?: Callback): boolean {
      if (isCollection(target)) {
        return Array.from(target, (item) => this.removeListener(item, name, callback)).every(Boolean);
      }
      const element = findTarget(target);
      if (!element) return false;
      const { fn, scope } = (callback ?? {}) as Partial<CallbackRecord>;
      if (!fn && !(callback as CallbackObject | undefined)?.call) {
        this.purgeElement(element, false, name);
        return false;
      }
      const type = toPlatformType(name);
      const candidates = this._getTable(type).filter((registration) => {
        if (registration.target !== element || registration.type !== type) return false;
        return registration.callback === callback || (!!fn && (registration.callback as CallbackRecord).fn === fn);
      });
      const hasScope = (registration: Registration): boolean =>
        ((registration.callback as CallbackRecord).scope ?? element) === (scope ?? element);
      const found = candidates.find(hasScope) ?? candidates[0];
      if (found) this._remove(found);
      return !!found;
    },

    /** Removes the listeners of the target, or those of one name, and on demand those of all nodes inside it. */
    purgeElement(target: EventTarget | string, recurse = false, name?: string): void {
      const element = findTarget(target);
      const type = name && toPlatformType(name);
      const isInside = (node: EventTarget): boolean =>
        recurse && element instanceof Node && node instanceof Node && element.contains(node);
      for (const registration of [...this._registrations, ...this._unloadRegistrations]) {
        if (type && registration.type !== type) continue;
        if (registration.target === element || isInside(registration.target)) this._remove(registration);
      }
    },

    /** The listeners of the target, or those of one name, with their place in the registry; null when there is none. */
    getListeners(target: EventTarget, name?: string): { type: string; fn: Callback; index: number }[] | null {
      const type = name && toPlatformType(name);
      const found = [this._registrations, this._unloadRegistrations].flatMap((table) =>
        table.flatMap((registration, index) => {
          if (registration.target !== target || (type && registration.type !== type)) return [];
          return [{ type: registration.type, fn: registration.callback, index }];
        }),
      );
      return found.length > 0 ? found : null;
    },

    getEvent(event: Event): Event {
      return event;
    },

    reset(): void {
      this._stopWaitingForUnload?.();
      this._unloadRegistrations = [];
      for (const registration of [...this._registrations].reverse()) this._remove(registration);
    },

    _getTable(type: string): Registration[] {
      return type === 'unload' ? this._unloadRegistrations : this._registrations;
    },

    _remove(registration: Registration): void {
      const { target, type, handler, capture } = registration;
      target.removeEventListener(type, handler, capture);
      const table = this._getTable(type);
      table.splice(table.indexOf(registration), 1);
      release(registration);
    },

    /** Some browsers no longer tell "unload"; whichever event comes first counts. */
    _waitForUnload(): void {
      if (this._stopWaitingForUnload) return;
      const page = Vanto.$window;
      const unload = (event: Event): void => {
        // A page that the browser keeps may come back
        if ((event as PageTransitionEvent).persisted) return;
        this._stopWaitingForUnload?.();
        const table = this._unloadRegistrations;
        for (const registration of [...table]) {
          if (table.includes(registration)) registration.callbackObject.call(event);
        }
      };
      const names = ['pagehide', 'unload'];
      for (const name of names) page.addEventListener(name, unload);
      this._stopWaitingForUnload = () => {
        this._stopWaitingForUnload = null;
        for (const name of names) page.removeEventListener(name, unload);
      };
    },
  },
});
