import type { PointerInput } from './PointerInput';

/** Recognises a drag: a finger that moves in any direction. The first event is raised on its first move. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Drag',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._dragStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._dragMove, touchend: this._dragEnd });
    },
    _getFakeEventsMap: () => ({
      dragstart: 'dragstart',
      dragmove: 'dragmove',
      dragend: 'drag',
      cancel: 'dragcancel',
    }),

    // `_gestureStart` sets `currentData` to null, and the first move fills it. So the methods below can tell whether
    // the finger has moved.
    _dragStart(event: PointerInput): boolean | null {
      return this._gestureStart(event);
    },
    _dragMove(event: PointerInput): boolean | null {
      const hasMoved = !!this.currentData;
      if (this._gestureMove(event) !== null) return this._raiseFakeEvent(event, hasMoved ? 'dragmove' : 'dragstart');
      return hasMoved ? this._gestureCancel(event) : null;
    },
    _dragEnd(event: PointerInput): boolean | null {
      const hasMoved = !!this.currentData;
      const result = this._gestureEnd(event);
      return result !== null && hasMoved ? this._raiseFakeEvent(event, 'drag') : result;
    },
    _gestureCancel(event: PointerInput): boolean {
      return this._finishGesture(event, this.currentData ? 'cancel' : 'end');
    },
  },
});
