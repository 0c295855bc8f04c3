import type { PointerInput } from './PointerInput';

/**
 * Whether the element is at the position where the finger was lifted. `isConnected` is checked first, since
 * `elementFromPoint` makes the browser calculate the layout of the page.
 */
function isUnderFinger(element: Element, { changedTouches }: PointerInput): boolean {
  const finger = changedTouches?.[0];
  return (
    !!finger &&
    element.isConnected &&
    element.contains(element.ownerDocument.elementFromPoint(finger.clientX, finger.clientY))
  );
}

/**
 * Recognises a tap: a finger that goes down and up in one place. The event is raised when the finger is lifted, without
 * waiting for a possible second tap.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Tap',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._tapStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._tapMove, touchend: this._tapEnd });
    },
    _getFakeEventsMap: () => ({ start: 'tapstart', end: 'tap', cancel: 'tapcancel' }),

    _tapStart(event: PointerInput): boolean | null {
      return this._gestureStart(event);
    },
    _tapMove(event: PointerInput): boolean {
      return this._continueGestureIfNearStart(event);
    },
    _tapEnd(event: PointerInput): boolean {
      const tappedElement = (event.target as Element).closest(`[${vanto.utils.Delegate.delegateExpando}]`);
      const wasUnderFinger = tappedElement && isUnderFinger(tappedElement, event);
      const isDefaultAllowed = this._endGestureIfNearStart(event);
      if (isDefaultAllowed === null) return this._abortGesture(event);
      // The browser sends a click after the tap. If a tap handler has moved or removed the tapped element, suppress the
      // click, which would hit whatever is now under the finger.
      if (isDefaultAllowed && wasUnderFinger && event.cancelable && !isUnderFinger(tappedElement, event))
        event.preventDefault();
      return !event.defaultPrevented;
    },
  },
});
