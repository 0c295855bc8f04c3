import type { Callback } from '#types/definitions';

/**
 * The method of the template engine's `NavigationManager` that is called here. It handles the keyboard shortcuts of the
 * whole page.
 */
interface GlobalNavigation {
  handleGlobalNavigation(event: vanto.DomEvent): void;
}

/**
 * The event object that callbacks receive. In templates, this is a `DomEventWrapper`, whose `target` is wrapped as
 * well.
 */
type NormalisedEvent = vanto.DomEvent | vanto.templates.DomEventWrapper;

/** An element whose events are passed to a callback. `expandoValue` is the id of that callback. */
interface DelegatedElement {
  expandoValue: string;
  target: HTMLElement;
}

const delegatedOnBody = (
  'click focus blur focusin focusout mousedown mouseup mousemove mouseover mouseout contextmenu touchstart touchend ' +
  'touchmove mousewheel dblclick transitionend animationstart animationiteration animationend ' +
  'webkitAnimationIteration webkitAnimationEnd webkitAnimationStart webkitTransitionEnd change paste cut'
).split(' ');
const delegatedOnWindow = ['keydown', 'keyup', 'keypress'];
/**
 * Events that aren't delegated. Instead, an element that handles one of them gets its own handler attribute, such as
 * `onscroll`.
 */
const direct = ['mouseleave', 'mouseenter', 'copy', 'input', 'submit', 'error', 'scroll'];

const gestureEventsByClass = {
  Tap: 'tap tapstart tapcancel',
  SingleTap: 'singletap singletapstart singletapcancel',
  DoubleTap: 'doubletap doubletapstart doubletapcancel',
  LongPress: 'longpress longpressstart longpresscancel',
  Drag: 'dragstart dragmove drag dragcancel',
  Swipe: 'swipe swipestart swipemove swipecancel',
  Pinch: 'pinch pinchstart pinchmove pinchcancel',
};
/** The class that recognises each gesture event. */
const delegatedGestures: Record<string, string> = Object.fromEntries(
  Object.entries(gestureEventsByClass).flatMap(([name, events]) =>
    events.split(' ').map((event) => [event, `vanto.touch.${name}`]),
  ),
);
const delegatedEvents = new Set([...delegatedOnBody, ...delegatedOnWindow, ...Object.keys(delegatedGestures)]);

/** `mouseenter` and `mouseleave` don't bubble. So they are derived from `mouseover` and `mouseout`, which do. */
const underlyingEvents: Record<string, string | undefined> = { mouseenter: 'mouseover', mouseleave: 'mouseout' };

function isNormalisedEvent(event: Event | NormalisedEvent): event is NormalisedEvent {
  return '$DomEvent' in event;
}

/**
 * Returns the browser's prefix for CSS transitions, such as "Webkit", or an empty string if it has none. Returns null
 * if the browser doesn't support transitions.
 */
function findVendorPrefix(): string | null {
  const style = Vanto.$window?.document?.createElement('div').style;
  const property = ['WebkitTransition', 'MozTransition', 'transition'].find((name) => style && name in style);
  return property?.replace(/transition$/i, '') ?? null;
}

/**
 * Handles events for all elements of the page with a single listener for each event type. The listener finds the
 * callback of an element by the id in its `vtdelegate` attribute.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Delegate',
  $singleton: true,
  $dependencies: [
    'vanto.DomEvent',
    'vanto.utils.Callback',
    'vanto.utils.Event',
    'vanto.utils.IdManager',
    'vanto.utils.VantoWindow',
  ],
  $events: {
    elementFocused: { properties: { focusedElement: 'the element that has the focus now' } },
    elementBlurred: { properties: { blurredElement: 'the element that lost the focus' } },
  },
  $statics: {
    DELEGATE_UTIL_CALLBACK_FAIL: 'Error caught in callback for event %1',
  },
  $fields: {} as {
    vendorPrefix: string | null;
    rootListener: Window | null;
    /**
     * The callbacks by the id that elements have in their `vtdelegate` attribute. Null until the first callback is
     * registered, and after a reset.
     */
    __delegateMapping: Map<string, vanto.utils.Callback> | null;
    __idMgr: vanto.utils.IdManager;
    /**
     * Caches the results of `_findDelegatedElements`: for the delegate id of an element, the element itself and its
     * ancestors with delegate ids. Cleared when a callback is added or removed.
     */
    __stackCache: Map<string, DelegatedElement[]> | null;
    /** The delegate ids that were removed during the current event. Null while no event is being handled. */
    _changed: Set<string> | null;
    _focusTracking: HTMLElement | null;
  },
  $constructor: function () {
    this.vendorPrefix = findVendorPrefix();
    this.rootListener = null;
    this.__delegateMapping = null;
    this.__idMgr = new vanto.utils.IdManager('d');
    this.__stackCache = null;
    this._changed = null;
    this._focusTracking = null;
    vanto.utils.VantoWindow.$on({ unloadWindow: this.reset, scope: this });
  },
  $destructor: function () {
    this.reset();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.__idMgr.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    delegateExpando: 'vtdelegate',
    /** How many nodes to search for callbacks, from the event's target upwards; -1 for no limit. */
    depth: -1,
    delegatedOnBody,
    delegatedOnWindow,
    delegatedGestures,
    _delegatedMap: delegatedEvents,
    supportedEvents: Object.fromEntries([...delegatedEvents, ...direct].map((name) => [name, true])),

    isDelegated(event: string): boolean {
      return this._delegatedMap.has(event);
    },

    /**
     * Registers a callback and returns its id. The callback receives the events of elements with this id in their
     * `vtdelegate` attribute.
     */
    add(callback: Callback): string {
      this.__delegateMapping ??= this._addRootListeners();
      this.cleanCache();
      let id = this.__idMgr.getId();
      // Don't reuse an id that was removed during the current event, since an element with that id may still have to be
      // processed.
      while (this._changed?.delete(id)) id = this.__idMgr.getId();
      this.__delegateMapping.set(id, new vanto.utils.Callback(callback));
      return id;
    },

    remove(id: string): void {
      const callback = this.__delegateMapping?.get(id);
      if (!callback) return;
      this.cleanCache();
      this._changed?.add(id);
      this.__delegateMapping?.delete(id);
      callback.$dispose();
      this.__idMgr.releaseId(id);
    },

    getMarkup(id: string): string {
      return `${this.delegateExpando}='${id}'`;
    },

    addExpando(element: Element, id: string): void {
      element.setAttribute(this.delegateExpando, id);
    },

    /** Returns the markup of a handler attribute, such as `onscroll`, for an event that isn't delegated. */
    getFallbackMarkup(event: string, id: string, wrap?: boolean): string {
      const method = underlyingEvents[event] ? 'mouseMovement' : 'directCall';
      return ` on${underlyingEvents[event] ?? event}="vanto.utils.Delegate.${method}(event, '${id}', ${!!wrap}, this)"`;
    },

    /**
     * Called by the handler attributes from `getFallbackMarkup`. If `wrap` is true, as in templates, the callback
     * receives a `DomEventWrapper`.
     */
    directCall(event: Event | NormalisedEvent, id: string, wrap: boolean): unknown {
      if (!this.$assert(286, this.__delegateMapping)) return;
      const normalised = this._normalizeEvent(event, wrap);
      const result = this._runDelegateCallback(id, normalised);
      normalised.$dispose();
      return result;
    },

    /** Calls the callback when the pointer enters or leaves the element, but not when it moves within the element. */
    mouseMovement(event: MouseEvent, id: string, wrap: boolean, element: HTMLElement): void {
      if (element.contains(event.relatedTarget as Node | null)) return;
      const normalised = this._normalizeEvent(event, wrap);
      normalised.type = event.type === 'mouseover' ? 'mouseenter' : 'mouseleave';
      normalised.setTarget(element);
      this.directCall(normalised, id, wrap);
    },

    _normalizeEvent(event: Event | NormalisedEvent, shouldWrap: boolean): NormalisedEvent {
      if (isNormalisedEvent(event)) return event;
      return shouldWrap ? new vanto.templates.DomEventWrapper(event) : new vanto.DomEvent(event);
    },

    /**
     * Calls the callbacks of the event's target and then those of its ancestors, until one of them returns false or
     * stops the propagation.
     */
    delegate(platformEvent: Event | vanto.DomEvent): void {
      const event = this._normalizeEvent(platformEvent, false) as vanto.DomEvent;
      if (!this.__delegateMapping) {
        event.$dispose();
        return;
      }
      const delegatedElements = this._findDelegatedElements(event.target);
      const isOutermost = !this._changed;
      this._changed ??= new Set();
      let result: unknown;
      for (const { expandoValue: id, target } of delegatedElements) {
        if (this._changed.has(id)) continue;
        event.delegateTarget = target;
        result = this._runDelegateCallback(id, event);
        if (result === false || event.hasStopPropagation) break;
      }
      if (isOutermost) this._changed = null;
      if (result !== false && !event.hasStopPropagation) {
        const navigation = Vanto.getClassRef('vanto.templates.NavigationManager' as string) as
          | GlobalNavigation
          | undefined;
        navigation?.handleGlobalNavigation(event);
      }
      this._trackFocus(event, delegatedElements.length > 0);
      event.$dispose();
    },

    _runDelegateCallback(id: string, event: NormalisedEvent): unknown {
      try {
        return this.__delegateMapping?.get(id)?.call(event);
      } catch (error) {
        this.$logError(this.DELEGATE_UTIL_CALLBACK_FAIL, [event.type], error);
      }
    },

    /** Returns the elements that have a delegate id, from the given node upwards to just below the body. */
    _findDelegatedElements(target: Node | null): DelegatedElement[] {
      const { body } = Vanto.$window.document;
      const elements: DelegatedElement[] = [];
      let remainingNodes = this.depth;
      for (let node = target; node && node !== body && remainingNodes !== 0; node = node.parentNode, remainingNodes--) {
        const id = (node as Partial<Element>).getAttribute?.(this.delegateExpando);
        if (!id) continue;
        const cachedElements = this.__stackCache?.get(id);
        if (cachedElements && cachedElements[0].target === node) {
          if (elements.length === 0) return cachedElements;
          elements.push(...cachedElements);
          break;
        }
        elements.push({ expandoValue: id, target: node as HTMLElement });
      }
      if (elements.length > 0) {
        this.__stackCache ??= new Map();
        this.__stackCache.set(elements[0].expandoValue, elements);
      }
      return elements;
    },

    cleanCache(): void {
      this.__stackCache = null;
    },

    _trackFocus(event: vanto.DomEvent, hasDelegatedElement: boolean): void {
      if (event.type === 'focus') {
        this._focusTracking = event.target;
        if (hasDelegatedElement) this.$raiseEvent({ name: 'elementFocused', focusedElement: this._focusTracking });
      } else if (event.type === 'blur') {
        if (hasDelegatedElement) this.$raiseEvent({ name: 'elementBlurred', blurredElement: this._focusTracking });
        this._focusTracking = null;
      }
    },

    getFocus(): HTMLElement | null {
      return this._focusTracking;
    },

    _addRootListeners(): Map<string, vanto.utils.Callback> {
      vanto.utils.VantoWindow.attachWindow();
      this.rootListener = Vanto.$window;
      const callback = { fn: this.delegate, scope: this };
      for (const name of delegatedOnBody) vanto.utils.Event.addListener(Vanto.$window.document.body, name, callback);
      for (const name of delegatedOnWindow) vanto.utils.Event.addListener(this.rootListener, name, callback);
      return new Map();
    },

    /**
     * Removes all callbacks and event listeners. The listeners are added again when the next callback is registered.
     */
    reset(): void {
      if (!this.__delegateMapping) return;
      for (const id of [...this.__delegateMapping.keys()]) this.remove(id);
      const callback = { fn: this.delegate, scope: this };
      for (const name of delegatedOnBody) vanto.utils.Event.removeListener(Vanto.$window.document.body, name, callback);
      for (const name of delegatedOnWindow) vanto.utils.Event.removeListener(this.rootListener, name, callback);
      this.__delegateMapping = null;
      this.rootListener = null;
      this._focusTracking = null;
      vanto.utils.VantoWindow.detachWindow();
    },
  },
});
