import type { PointerInput } from './PointerInput';

/** A finger that goes down and up in one place, told at once. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Tap',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $prototype: {
    _getInitialListenersList() {
      return this._describe({ touchstart: this._tapStart });
    },
    _getAdditionalListenersList() {
      return this._describe({ touchmove: this._tapMove, touchend: this._tapEnd });
    },
    _getFakeEventsMap: () => ({ start: 'tapstart', end: 'tap', cancel: 'tapcancel' }),

    _tapStart(event: PointerInput): boolean | null {
      return this._gestureStart(event);
    },
    _tapMove(event: PointerInput): boolean {
      return this._moveNear(event);
    },
    _tapEnd(event: PointerInput): boolean {
      return this._endNear(event) ?? this._abort(event);
    },
  },
});
