import type { CallbackObject, CallbackRecord } from '#types/definitions';

type Callback = CallbackRecord | CallbackObject;
type TargetList = ArrayLike<EventTarget>;
/**
 * What a listener can be added to: an element, the document, the window, the id of an element, or a list of targets.
 */
type ListenerTarget = EventTarget | TargetList | string | null | undefined;

interface Registration {
  target: EventTarget;
  type: string;
  /** The callback that the caller passed. It identifies the registration when the listener is removed. */
  callback: Callback;
  /** The object that is called: the caller's callback object, or one created from the caller's record. */
  callbackObject: CallbackObject;
  handler: (event: Event) => unknown;
  capture: boolean;
}

/**
 * `focus` and `blur` don't bubble. So to handle `focusin` and `focusout`, this class listens for `focus` and `blur` in
 * the capture phase.
 */
const capturedEvents: Record<string, string | undefined> = { focusin: 'focus', focusout: 'blur' };

function toBrowserEventType(name: string): string {
  if (name === 'mousewheel' && !vanto.core.Browser.isWebkit) return 'DOMMouseScroll';
  return capturedEvents[name] ?? name;
}

function isTargetList(target: ListenerTarget): target is TargetList {
  if (typeof target !== 'object' || vanto.utils.Type.isHTMLElement(target)) return false;
  return !!(target as TargetList | null)?.length && !!(target as TargetList)[0];
}

function findEventTarget(target: Exclude<ListenerTarget, TargetList>): EventTarget | null {
  const element = typeof target === 'string' ? Vanto.$window.document.getElementById(target) : target;
  return vanto.utils.Type.isHTMLElement(element) ? element : null;
}

/**
 * Returns a handler for mouse-move events. It calls the callback, but skips events that report the same position as the
 * previous event.
 */
function createMoveHandler(callback: CallbackObject): (event: Event) => unknown {
  let lastMove: { x: number; y: number; touches: string } | null = null;
  return (event) => {
    const { pageX: x, pageY: y, touches: touchList } = event as MouseEvent & Partial<TouchEvent>;
    const touches = Array.from(touchList ?? [], (touch) => `${touch.pageX}.${touch.pageY}|`).join('');
    if (lastMove && lastMove.x === x && lastMove.y === y && (touches === '' || touches === lastMove.touches)) return;
    lastMove = { x, y, touches };
    return callback.call(event);
  };
}

/** Disposes of the callback object of a registration, unless the caller created it. */
function disposeCallbackObject({ callback, callbackObject }: Registration): void {
  if (callbackObject !== callback) (callbackObject as vanto.utils.Callback).$dispose();
}

/** Adds event listeners to elements, the document and the window, and keeps a registry of them. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Event',
  $singleton: true,
  $dependencies: ['vanto.core.Browser', 'vanto.utils.Callback', 'vanto.utils.Type'],
  $statics: {
    INVALID_TARGET: "Unable to add '%2' event on element %1",
  },
  $fields: {} as {
    _registrations: Registration[];
    /** The listeners for `unload`. They share one handler, which `_waitForUnload` adds to the page. */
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
    addListener(target: ListenerTarget, name: string, callback: Callback, capture = false): boolean {
      if (!callback) return false;
      if (isTargetList(target)) {
        return Array.from(target, (item) => this.addListener(item, name, callback, capture)).every(Boolean);
      }
      const element = findEventTarget(target);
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
      const type = toBrowserEventType(name);
      const canRepeat = type === 'mousemove' && vanto.core.Browser.isWebkit;
      const registration: Registration = {
        target: element,
        type,
        callback,
        callbackObject,
        handler: canRepeat ? createMoveHandler(callbackObject) : (event) => callbackObject.call(event),
        capture: capture || name in capturedEvents,
      };
      if (type === 'unload') {
        this._waitForUnload();
      } else if (!this._addPlatformListener(registration)) {
        return false;
      }
      this._getRegistrations(type).push(registration);
      return true;
    },

    /** Adds the listener in the browser. Returns false if the browser refuses it. */
    _addPlatformListener(registration: Registration): boolean {
      const { target, type, handler, capture } = registration;
      try {
        // Without `passive: false`, browsers would ignore `preventDefault` in the touch and wheel listeners of the
        // document.
        target.addEventListener(type, handler, { capture, passive: false });
        return true;
      } catch (error) {
        this.$logError(this.INVALID_TARGET, [target, type], error);
        disposeCallbackObject(registration);
        return false;
      }
    },

    /**
     * Removes the listener with the function and scope of this callback. If there is none, removes the first listener
     * with the same function. Without a callback, removes all listeners of the target for this event.
     */
    removeListener(target: ListenerTarget, name: string, callback?: Callback): boolean {
      if (isTargetList(target)) {
        return Array.from(target, (item) => this.removeListener(item, name, callback)).every(Boolean);
      }
      const element = findEventTarget(target);
      if (!element) return false;
      const { fn, scope } = (callback ?? {}) as Partial<CallbackRecord>;
      if (!fn && !(callback as CallbackObject | undefined)?.call) {
        this.purgeElement(element, false, name);
        return false;
      }
      const type = toBrowserEventType(name);
      const candidates = this._getRegistrations(type).filter((registration) => {
        if (registration.target !== element || registration.type !== type) return false;
        return registration.callback === callback || (!!fn && (registration.callback as CallbackRecord).fn === fn);
      });
      const hasSameScope = (registration: Registration): boolean =>
        ((registration.callback as CallbackRecord).scope ?? element) === (scope ?? element);
      const matchingRegistration = candidates.find(hasSameScope) ?? candidates[0];
      return !!matchingRegistration && this._remove(matchingRegistration);
    },

    /**
     * Removes all listeners of the target or, if `name` is given, only those for that event. If `recurse` is true, does
     * the same for all nodes inside the target.
     */
    purgeElement(target: EventTarget | string, recurse = false, name?: string): void {
      const element = findEventTarget(target);
      const type = name && toBrowserEventType(name);
      const isInside = (node: EventTarget): boolean =>
        recurse && element instanceof Node && node instanceof Node && element.contains(node);
      for (const registration of [...this._registrations, ...this._unloadRegistrations]) {
        if (type && registration.type !== type) continue;
        if (registration.target === element || isInside(registration.target)) this._remove(registration);
      }
    },

    /**
     * Returns all listeners of the target or, if `name` is given, only those for that event. Returns null if there are
     * none.
     */
    getListeners(target: EventTarget, name?: string): { type: string; fn: Callback; index: number }[] | null {
      const type = name && toBrowserEventType(name);
      const listeners = [this._registrations, this._unloadRegistrations].flatMap((registrations) =>
        registrations.flatMap((registration, index) => {
          if (registration.target !== target || (type && registration.type !== type)) return [];
          return [{ type: registration.type, fn: registration.callback, index }];
        }),
      );
      return listeners.length > 0 ? listeners : null;
    },

    getEvent(event: Event): Event {
      return event;
    },

    reset(): void {
      this._stopWaitingForUnload?.();
      this._unloadRegistrations = [];
      for (const registration of [...this._registrations].reverse()) this._remove(registration);
    },

    _getRegistrations(type: string): Registration[] {
      return type === 'unload' ? this._unloadRegistrations : this._registrations;
    },

    /** Removes a listener. Returns false if the browser refuses to remove it. */
    _remove(registration: Registration): boolean {
      const { target, type, handler, capture } = registration;
      try {
        target.removeEventListener(type, handler, capture);
      } catch {
        return false;
      }
      const registrations = this._getRegistrations(type);
      registrations.splice(registrations.indexOf(registration), 1);
      disposeCallbackObject(registration);
      return true;
    },

    /**
     * Calls the `unload` listeners when the page is unloaded. Some browsers no longer raise `unload`, so this also
     * listens for `pagehide`. Only the first of the two events is handled.
     */
    _waitForUnload(): void {
      if (this._stopWaitingForUnload) return;
      const page = Vanto.$window;
      const onUnload = (event: Event): void => {
        // Ignore the event if the browser has cached the page, since it may show the page again.
        if ((event as PageTransitionEvent).persisted) return;
        this._stopWaitingForUnload?.();
        const registrations = this._unloadRegistrations;
        for (const registration of [...registrations]) {
          if (registrations.includes(registration)) registration.callbackObject.call(event);
        }
      };
      const eventNames = ['pagehide', 'unload'];
      for (const name of eventNames) page.addEventListener(name, onUnload);
      this._stopWaitingForUnload = () => {
        this._stopWaitingForUnload = null;
        for (const name of eventNames) page.removeEventListener(name, onUnload);
      };
    },
  },
});
