import type { Callback } from '#types/definitions';

/** The part of the template engine's navigation that is needed here; it is used only when it is loaded. */
interface GlobalNavigation {
  handleGlobalNavigation(event: vanto.DomEvent): void;
}

/** What callbacks receive; those of templates get the elements wrapped. */
type NormalisedEvent = vanto.DomEvent | vanto.templates.DomEventWrapper;

/** A marked element with its delegate id. */
interface Mark {
  expandoValue: string;
  target: HTMLElement;
}

const delegatedOnBody = (
  'click focus blur focusin focusout mousedown mouseup mousemove mouseover mouseout contextmenu touchstart touchend ' +
  'touchmove mousewheel dblclick transitionend animationstart animationiteration animationend ' +
  'webkitAnimationIteration webkitAnimationEnd webkitAnimationStart webkitTransitionEnd change paste cut'
).split(' ');
const delegatedOnWindow = ['keydown', 'keyup', 'keypress'];
/** Events that elements hear through a handler in their markup. */
const direct = ['mouseleave', 'mouseenter', 'copy', 'input', 'submit', 'error', 'scroll'];

const gestureNames = {
  Tap: 'tap tapstart tapcancel',
  SingleTap: 'singletap singletapstart singletapcancel',
  DoubleTap: 'doubletap doubletapstart doubletapcancel',
  LongPress: 'longpress longpressstart longpresscancel',
  Drag: 'dragstart dragmove drag dragcancel',
  Swipe: 'swipe swipestart swipemove swipecancel',
  Pinch: 'pinch pinchstart pinchmove pinchcancel',
};
/** Gesture event to the class that recognises it. */
const delegatedGestures: Record<string, string> = Object.fromEntries(
  Object.entries(gestureNames).flatMap(([name, events]) =>
    events.split(' ').map((event) => [event, `vanto.touch.${name}`]),
  ),
);
const delegated = new Set([...delegatedOnBody, ...delegatedOnWindow, ...Object.keys(delegatedGestures)]);

/** Events that do not bubble, and the bubbling ones that they are made of. */
const emulated: Record<string, string | undefined> = { mouseenter: 'mouseover', mouseleave: 'mouseout' };

function isNormalised(event: Event | NormalisedEvent): event is NormalisedEvent {
  return '$DomEvent' in event;
}

/** The prefix under which the platform knows CSS transitions. */
function findVendorPrefix(): string | null {
  const style = Vanto.$window?.document?.createElement('div').style;
  const property = ['WebkitTransition', 'MozTransition', 'transition'].find((name) => style && name in style);
  return property?.replace(/transition$/i, '') ?? null;
}

/** Brings the events of the document to the callbacks of the marked elements, with one listener for each type. */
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
    /** Delegate id to callback; null while nobody is registered. */
    __delegateMapping: Map<string, vanto.utils.Callback> | null;
    __idMgr: vanto.utils.IdManager;
    /** Delegate id to the marked elements from its own outwards; valid until an id comes or goes. */
    __stackCache: Map<string, Mark[]> | null;
    /** Ids removed during the present dispatch. */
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
    /** How many nodes a dispatch may examine; -1 for all. */
    depth: -1,
    delegatedOnBody,
    delegatedOnWindow,
    delegatedGestures,
    _delegatedMap: delegated,
    supportedEvents: Object.fromEntries([...delegated, ...direct].map((name) => [name, true])),

    isDelegated(event: string): boolean {
      return this._delegatedMap.has(event);
    },

    /** Registers a callback; the answer is the id to mark elements with. */
    add(callback: Callback): string {
      this.__delegateMapping ??= this._activate();
      this.cleanCache();
      let id = this.__idMgr.getId();
      // An id removed in this dispatch may still be in its chain: it is never used again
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

    /** The handler attribute for an event that is not delegated. */
    getFallbackMarkup(event: string, id: string, wrap: boolean): string {
      const method = emulated[event] ? 'mouseMovement' : 'directCall';
      return ` on${emulated[event] ?? event}="vanto.utils.Delegate.${method}(event, '${id}', ${wrap}, this)"`;
    },

    /** Called by a handler attribute; a template's callback receives the event in its wrapper. */
    directCall(event: Event | NormalisedEvent, id: string, wrap: boolean): unknown {
      if (!this.$assert(286, this.__delegateMapping)) return;
      const normalised = this._normalize(event, wrap);
      const result = this._call(id, normalised);
      normalised.$dispose();
      return result;
    },

    /** Tells that the pointer came or left, but not when it moves within the element. */
    mouseMovement(event: MouseEvent, id: string, wrap: boolean, element: HTMLElement): void {
      if (element.contains(event.relatedTarget as Node | null)) return;
      const normalised = this._normalize(event, wrap);
      normalised.type = event.type === 'mouseover' ? 'mouseenter' : 'mouseleave';
      normalised.setTarget(element);
      this.directCall(normalised, id, wrap);
    },

    _normalize(event: Event | NormalisedEvent, wrap: boolean): NormalisedEvent {
      if (isNormalised(event)) return event;
      return wrap ? new vanto.templates.DomEventWrapper(event) : new vanto.DomEvent(event);
    },

    /** Calls back each marked element from the event's target outwards, until one answers false or stops the event. */
    delegate(platformEvent: Event | vanto.DomEvent): void {
      const event = this._normalize(platformEvent, false) as vanto.DomEvent;
      if (!this.__delegateMapping) {
        event.$dispose();
        return;
      }
      const chain = this._findMarks(event.target);
      const isOutermost = !this._changed;
      this._changed ??= new Set();
      let result: unknown;
      for (const { expandoValue: id, target } of chain) {
        if (this._changed.has(id)) continue;
        event.delegateTarget = target;
        result = this._call(id, event);
        if (result === false || event.hasStopPropagation) break;
      }
      if (isOutermost) this._changed = null;
      if (result !== false && !event.hasStopPropagation) {
        const navigation = Vanto.getClassRef('vanto.templates.NavigationManager' as string) as
          | GlobalNavigation
          | undefined;
        navigation?.handleGlobalNavigation(event);
      }
      this._trackFocus(event, chain.length > 0);
      event.$dispose();
    },

    _call(id: string, event: NormalisedEvent): unknown {
      try {
        return this.__delegateMapping?.get(id)?.call(event);
      } catch (error) {
        this.$logError(this.DELEGATE_UTIL_CALLBACK_FAIL, [event.type], error);
      }
    },

    /** The marked elements from a node outwards; the body itself is never examined. */
    _findMarks(target: Node | null): Mark[] {
      const { body } = Vanto.$window.document;
      const marks: Mark[] = [];
      let budget = this.depth;
      for (let node = target; node && node !== body && budget !== 0; node = node.parentNode, budget--) {
        const id = (node as Partial<Element>).getAttribute?.(this.delegateExpando);
        if (!id) continue;
        const known = this.__stackCache?.get(id);
        if (known && known[0].target === node) {
          if (marks.length === 0) return known;
          marks.push(...known);
          break;
        }
        marks.push({ expandoValue: id, target: node as HTMLElement });
      }
      if (marks.length > 0) {
        this.__stackCache ??= new Map();
        this.__stackCache.set(marks[0].expandoValue, marks);
      }
      return marks;
    },

    cleanCache(): void {
      this.__stackCache = null;
    },

    _trackFocus(event: vanto.DomEvent, isMarked: boolean): void {
      if (event.type === 'focus') {
        this._focusTracking = event.target;
        if (isMarked) this.$raiseEvent({ name: 'elementFocused', focusedElement: this._focusTracking });
      } else if (event.type === 'blur') {
        if (isMarked) this.$raiseEvent({ name: 'elementBlurred', blurredElement: this._focusTracking });
        this._focusTracking = null;
      }
    },

    getFocus(): HTMLElement | null {
      return this._focusTracking;
    },

    _activate(): Map<string, vanto.utils.Callback> {
      vanto.utils.VantoWindow.attachWindow();
      this.rootListener = Vanto.$window;
      const callback = { fn: this.delegate, scope: this };
      for (const name of delegatedOnBody) vanto.utils.Event.addListener(Vanto.$window.document.body, name, callback);
      for (const name of delegatedOnWindow) vanto.utils.Event.addListener(this.rootListener, name, callback);
      return new Map();
    },

    /** Forgets every registration; the next one starts the service again. */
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
