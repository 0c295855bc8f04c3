import type { PointerInput } from './PointerInput';

/** Recognises a long press: a finger that rests in one place. The event is raised while the finger is still down. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.LongPress',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $statics: {
    /** How long the finger has to rest, in milliseconds. */
    PRESS_DURATION: 1000,
    /**
     * The shortest time after which a phone starts its own long-press action, such as selecting text, in milliseconds.
     */
    SYSTEM_PRESS_DURATION: 300,
  },
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._longPressStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._longPressMove, touchend: this._longPressCancel });
    },
    _getFakeEventsMap: () => ({ start: 'longpressstart', finalize: 'longpress', cancel: 'longpresscancel' }),

    _longPressStart(event: PointerInput): boolean | null {
      const result = this._gestureStart(event);
      if (result === null) return this.timerId ? this._abortGesture(event) : null;
      const timer = { fn: this._longPressFinish, scope: this, delay: this.PRESS_DURATION, args: event };
      this.timerId = vanto.core.Timer.addCallback(timer);
      return result;
    },
    _longPressMove(event: PointerInput): boolean {
      return this._continueGestureIfNearStart(event);
    },
    _longPressCancel(event: PointerInput): boolean {
      return this._abortGesture(event);
    },
    /**
     * Called when the browser takes over the touch. If this happens after `SYSTEM_PRESS_DURATION`, the phone has
     * started its own long-press action. The finger is still resting then, so the gesture continues.
     */
    _onTouchCancel(event: PointerInput): void {
      if (Date.now() - this.startData!.time < this.SYSTEM_PRESS_DURATION) this._abortGesture(event);
    },
    _longPressFinish(event: PointerInput): void {
      this.timerId = null;
      this._gestureEnd(event);
      this._raiseFakeEvent(event, 'longpress');
    },
  },
});
