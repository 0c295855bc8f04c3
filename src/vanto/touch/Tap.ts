import type { PointerInput } from './PointerInput';

/** Whether the finger that has just left was on the element, as the page is now. A new page is not laid out for that. */
function isUnderFinger(element: Element, { changedTouches }: PointerInput): boolean {
  const finger = changedTouches?.[0];
  return (
    !!finger &&
    element.isConnected &&
    element.contains(element.ownerDocument.elementFromPoint(finger.clientX, finger.clientY))
  );
}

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
      const tapped = (event.target as Element).closest(`[${vanto.utils.Delegate.delegateExpando}]`);
      const wasUnderFinger = tapped && isUnderFinger(tapped, event);
      const keepsDefault = this._endNear(event);
      if (keepsDefault === null) return this._abort(event);
      // The browser's click comes after the tap, and would fall on whatever the tap has brought under the finger
      if (keepsDefault && wasUnderFinger && event.cancelable && !isUnderFinger(tapped, event)) event.preventDefault();
      return !event.defaultPrevented;
    },
  },
});
