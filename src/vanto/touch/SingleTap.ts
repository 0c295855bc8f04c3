import type { PointerInput } from './PointerInput';

/**
 * Recognises a single tap: a tap that isn't followed by another touch within `FINAL_DELAY`. The event is raised after
 * that delay.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.SingleTap',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $statics: {
    /** How long to wait for another touch, in milliseconds. */
    FINAL_DELAY: 250,
  },
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._singleTapStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._singleTapMove, touchend: this._singleTapEnd });
    },
    _getFakeEventsMap: () => ({ start: 'singletapstart', finalize: 'singletap', cancel: 'singletapcancel' }),

    /** Starts the gesture. If the previous tap is still waiting for `FINAL_DELAY` to pass, cancels that tap instead. */
    _singleTapStart(event: PointerInput): boolean | null {
      return this.timerId ? this._abortGesture(event) : this._gestureStart(event);
    },
    _singleTapMove(event: PointerInput): boolean {
      return this._continueGestureIfNearStart(event);
    },
    _singleTapEnd(event: PointerInput): boolean {
      const result = this._endGestureIfNearStart(event);
      if (result === null) return this._abortGesture(event);
      const timer = { fn: this._singleTapFinish, scope: this, delay: this.FINAL_DELAY, args: event };
      this.timerId = vanto.core.Timer.addCallback(timer);
      return result;
    },
    _singleTapFinish(event: PointerInput): void {
      this.timerId = null;
      this._raiseFakeEvent(event, 'singletap');
    },
  },
});
