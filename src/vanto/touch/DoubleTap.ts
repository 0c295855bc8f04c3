import type { PointerInput } from './PointerInput';

/** Recognises a double tap: two taps, the second soon after the first. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.DoubleTap',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $statics: {
    /** The maximum time between the end of the first touch and the start of the second, in milliseconds. */
    BETWEEN_DELAY: 200,
  },
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._doubleTapStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._doubleTapMove, touchend: this._doubleTapEnd });
    },
    _getFakeEventsMap: () => ({
      doubletapstart: 'doubletapstart',
      finalize: 'doubletap',
      cancel: 'doubletapcancel',
    }),

    /**
     * Called at the start of each touch. If `timerId` is set, this is the second touch: the end of the first one has
     * started that timer.
     */
    _doubleTapStart(event: PointerInput): boolean | null {
      const result = this._gestureStart(event);
      if (!this.timerId) return result === null ? null : this._raiseFakeEvent(event, 'doubletapstart');
      if (result === null) return this._abortGesture(event);
      vanto.core.Timer.cancelCallback(this.timerId);
      return result;
    },
    _doubleTapMove(event: PointerInput): boolean {
      return this._continueGestureIfNearStart(event);
    },
    _doubleTapEnd(event: PointerInput): boolean {
      const result = this._endGestureIfNearStart(event);
      if (result === null) return this._abortGesture(event);
      if (this.timerId) {
        this.timerId = null;
        return this._raiseFakeEvent(event, 'doubletap');
      }
      const timer = { fn: this._abortGesture, scope: this, delay: this.BETWEEN_DELAY, args: event };
      this.timerId = vanto.core.Timer.addCallback(timer);
      return result;
    },
  },
});
