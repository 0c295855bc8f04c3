import type { AnyFunction, CallbackRecord } from '#types/definitions';
import type { GestureDetail } from './GestureDetail';
import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

interface ListenerDescription {
  evt: string;
  cb: CallbackRecord;
}

interface PointerState {
  positions: Position[];
  time: number;
  scroll: Position;
}

type TouchEventName = 'touchstart' | 'touchmove' | 'touchend';

/** The mouse event that corresponds to each touch event. */
const mouseNames: Record<string, string | undefined> = {
  touchstart: 'mousedown',
  touchmove: 'mousemove',
  touchend: 'mouseup',
};

/**
 * The base class of the gesture recognisers, such as those for taps and swipes. It follows a touch and raises gesture
 * events for its start, its moves and its end.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Gesture',
  $dependencies: [
    'vanto.DomEvent',
    'vanto.core.Timer',
    'vanto.touch.Event',
    'vanto.utils.Delegate',
    'vanto.utils.Event',
    'vanto.utils.VantoWindow',
  ],
  $statics: {
    /** The number of fingers that the gesture needs. */
    NB_TOUCHES: 1,
    /** The tolerance for unintended movements of a finger, in pixels. */
    MARGIN: 10,
  },
  $fields: {} as {
    body: HTMLElement | null;
    touchEventMap: Record<TouchEventName, string>;
    eventsAlreadyAttached: boolean;
    timerId: string | null;
    startData: PointerState | null;
    /** The latest event after the start of the gesture. Null if there hasn't been one yet. */
    currentData: PointerState | null;
  },
  $constructor: function (): void {
    this.body = null;
    this.touchEventMap = vanto.touch.Event.touchEventMap;
    this.eventsAlreadyAttached = false;
    this.timerId = null;
    this.startData = null;
    this.currentData = null;
    // A listener is removed by passing its function again. Bind these methods here, so that each recogniser removes
    // only its own listeners.
    this._onMouseEvent = this._onMouseEvent.bind(this);
    this._onTouchCancel = this._onTouchCancel.bind(this);
    this._onNewTouch = this._onNewTouch.bind(this);
    vanto.utils.VantoWindow.$on({
      attachWindow: this._connectTouchEvents,
      detachWindow: this._disconnectTouchEvents,
      scope: this,
    });
    if (vanto.utils.VantoWindow.isWindowUsed()) this._connectTouchEvents();
  },
  $destructor: function (): void {
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this._disconnectTouchEvents();
    this._disconnectAdditionalTouchEvents();
    this.body = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Returns the listeners that are active while no gesture is in progress. */
    _getInitialListenersList(): ListenerDescription[] {
      return [];
    },
    /** Returns the listeners that are active while a gesture is in progress. */
    _getAdditionalListenersList(): ListenerDescription[] {
      return [];
    },
    /**
     * Returns the name of the event to raise for each step of the gesture, such as `{ start: 'tapstart', end: 'tap' }`.
     */
    _getFakeEventsMap(): Record<string, string> {
      return {};
    },

    _createListenerList(handlers: Partial<Record<TouchEventName, AnyFunction>>): ListenerDescription[] {
      return Object.entries(handlers).map(([step, fn]) => ({
        evt: this.touchEventMap[step as TouchEventName],
        cb: { fn, scope: this },
      }));
    },

    _connectTouchEvents(): void {
      if (this.eventsAlreadyAttached) return;
      this.body = Vanto.$window.document.body;
      for (const { evt, cb } of this._getInitialListenersList()) this._addListener(evt, cb);
      this.eventsAlreadyAttached = true;
    },
    _disconnectTouchEvents(): void {
      for (const { evt, cb } of this._getInitialListenersList()) this._removeListener(evt, cb);
      this.eventsAlreadyAttached = false;
    },

    _connectAdditionalTouchEvents(): void {
      for (const { evt, cb } of this._getAdditionalListenersList()) this._addListener(evt, cb);
      if (!vanto.touch.Event.touch) return;
      vanto.utils.Event.addListener(this.body, 'touchcancel', { fn: this._onTouchCancel, scope: this });
      vanto.utils.Event.addListener(this.body, 'touchstart', { fn: this._onNewTouch, scope: this });
    },
    _disconnectAdditionalTouchEvents(): void {
      for (const { evt, cb } of this._getAdditionalListenersList()) this._removeListener(evt, cb);
      if (!vanto.touch.Event.touch) return;
      vanto.utils.Event.removeListener(this.body, 'touchcancel', { fn: this._onTouchCancel, scope: this });
      vanto.utils.Event.removeListener(this.body, 'touchstart', { fn: this._onNewTouch, scope: this });
    },

    /**
     * Adds a listener to the body. For a touch event, also listens for the corresponding mouse event, since a device
     * with a touch screen may have a mouse, too.
     */
    _addListener(name: string, callback: CallbackRecord): void {
      vanto.utils.Event.addListener(this.body, name, callback);
      const mouseName = mouseNames[name];
      const listener = { fn: this._onMouseEvent, scope: this, args: callback };
      if (mouseName) vanto.utils.Event.addListener(this.body, mouseName, listener);
    },
    _removeListener(name: string, callback: CallbackRecord): void {
      vanto.utils.Event.removeListener(this.body, name, callback);
      const mouseName = mouseNames[name];
      if (mouseName) vanto.utils.Event.removeListener(this.body, mouseName, { fn: this._onMouseEvent, scope: this });
    },

    /** Calls the callback for a mouse event, unless the browser emulated that event for a touch. */
    _onMouseEvent(event: PointerInput, callback: CallbackRecord): void {
      if (!vanto.touch.Event.isEmulatedMouseEvent(event)) this.$callback(callback, event);
    },

    __validateNbTouches(event: PointerInput): boolean {
      return this.NB_TOUCHES === 2 || (this.NB_TOUCHES === 1 && vanto.touch.Event.getFingerIndex(event) === 0);
    },

    _createPointerState(event: PointerInput): PointerState {
      const { scrollX: x, scrollY: y } = Vanto.$window;
      return { positions: vanto.touch.Event.getPositions(event), time: Date.now(), scroll: { x, y } };
    },

    // `_gestureStart`, `_gestureMove` and `_gestureEnd` return whether the browser's default action is still allowed.
    // They return null for events of an additional finger or mouse button, which don't belong to the gesture.
    _gestureStart(event: PointerInput, detail?: object): boolean | null {
      if (!this.__validateNbTouches(event)) return null;
      this._disconnectTouchEvents();
      this.startData = this._createPointerState(event);
      this.currentData = null;
      this._connectAdditionalTouchEvents();
      return this._raiseStepEvent(event, 'start', detail);
    },

    _gestureMove(event: PointerInput, detail?: object): boolean | null {
      if (!this.__validateNbTouches(event)) return null;
      this.currentData = this._createPointerState(event);
      return this._raiseStepEvent(event, 'move', detail);
    },

    _gestureEnd(event: PointerInput, detail?: object): boolean | null {
      if (!this.__validateNbTouches(event)) return null;
      return this._finishGesture(event, 'end', detail);
    },

    _gestureCancel(event: PointerInput, detail?: object): boolean {
      return this._finishGesture(event, 'cancel', detail);
    },

    _finishGesture(event: PointerInput, step: string, detail?: object): boolean {
      this._disconnectAdditionalTouchEvents();
      this._connectTouchEvents();
      this.currentData = this._createPointerState(event);
      return this._raiseStepEvent(event, step, detail);
    },

    _raiseStepEvent(event: PointerInput, step: string, detail?: object): boolean {
      const name = this._getFakeEventsMap()[step];
      return name ? this._raiseFakeEvent(event, name, detail) : !event.defaultPrevented;
    },

    _abortGesture(event: PointerInput): boolean {
      this._stopTimer();
      return this._gestureCancel(event);
    },

    /** Called when the browser takes over the touch, for example to scroll the page. */
    _onTouchCancel(event: PointerInput): void {
      this._abortGesture(event);
    },

    _stopTimer(): void {
      if (this.timerId) vanto.core.Timer.cancelCallback(this.timerId);
      this.timerId = null;
    },

    /**
     * Called when a finger touches the page during a gesture. If it is the only finger, the end of the previous touch
     * was never reported, for example because the touched element was removed. A new gesture then starts.
     */
    _onNewTouch(event: PointerInput): void {
      if (event.touches?.length !== 1) return;
      this._abortGesture(event);
      for (const { cb } of this._getInitialListenersList()) this.$callback(cb, event);
    },

    /** Whether the finger is still near its starting position on the screen, even if the page has scrolled. */
    _isNearStartPosition(event: PointerInput): boolean {
      const startState = this.startData as PointerState;
      const currentState = this._createPointerState(event);
      const [from, to] = [startState, currentState].map(({ positions: [{ x, y }], scroll }) => ({
        x: x - scroll.x,
        y: y - scroll.y,
      }));
      return this._calculateDistance(from.x, from.y, to.x, to.y) <= this.MARGIN;
    },

    /** Continues the gesture while the finger stays near its starting position, and cancels it otherwise. */
    _continueGestureIfNearStart(event: PointerInput): boolean {
      return (this._isNearStartPosition(event) ? this._gestureMove(event) : null) ?? this._abortGesture(event);
    },
    /**
     * Ends the gesture, or returns null if the finger has moved too far. `_continueGestureIfNearStart` may have missed
     * that, since browsers can withhold the first moves.
     */
    _endGestureIfNearStart(event: PointerInput): boolean | null {
      return this._isNearStartPosition(event) ? this._gestureEnd(event) : null;
    },

    /**
     * Raises a gesture event for the touched element. If a handler prevents its default action or stops its
     * propagation, the same is done to the browser's event.
     */
    _raiseFakeEvent(event: PointerInput, name: string, detail: object = {}): boolean {
      const fakeEvent = vanto.DomEvent.getFakeEvent(name, event.target as HTMLElement);
      if (event.defaultPrevented) fakeEvent.preventDefault();
      if (event.cancelBubble) fakeEvent.stopPropagation();
      const { pageX, pageY, clientX, clientY, touches, changedTouches, isPrimary } = event;
      Object.assign(fakeEvent, { pageX, pageY, clientX, clientY, touches, changedTouches, isPrimary });
      const [current] = vanto.touch.Event.getPositions(event);
      const {
        positions: [start],
        time,
      } = this.startData ?? this._createPointerState(event);
      fakeEvent.duration = Date.now() - time;
      fakeEvent.detail = Object.assign(detail, {
        startX: start.x,
        startY: start.y,
        currentX: current.x,
        currentY: current.y,
      }) as GestureDetail;
      vanto.utils.Delegate.delegate(fakeEvent);
      if (fakeEvent.hasStopPropagation) event.stopPropagation();
      if (fakeEvent.hasPreventDefault) event.preventDefault();
      return !event.defaultPrevented;
    },

    _calculateDistance(x1: number, y1: number, x2: number, y2: number): number {
      return Math.hypot(x2 - x1, y2 - y1);
    },
  },
});
