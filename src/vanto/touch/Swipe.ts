/*
 * Turns touch events into horizontal or vertical swipes. The start position is kept in
 * `startData`, and each later move or lift is measured against it rather than against the previous
 * event. Both go through `_handleSwipeStep`, which works out a route, hands it to the matching
 * step of `Gesture` and then raises an event on this object. A movement without a clear axis
 * aborts the gesture instead.
 */
import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

/** The direction of a swipe, its start and end points, and the distance covered in that direction. */
interface Route {
  direction: 'up' | 'down' | 'left' | 'right';
  /**
   * Greater than 0, as `_getRoute` returns null for a finger that hasn't moved. The sign of the
   * movement is in `direction`.
   */
  distance: number;
  startX: number;
  startY: number;
  endX: number;
  endY: number;
}

const routeFields = { route: 'direction, distance and both ends', originalEvent: 'the DOM event' };

/**
 * Recognises a swipe: a finger that moves horizontally or vertically. Code can also listen for its events on this
 * object.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Swipe',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $events: {
    swipestart: { properties: { startX: 'pixels', startY: 'pixels', originalEvent: 'the DOM event' } },
    swipemove: { properties: routeFields },
    swipeend: { properties: routeFields },
    swipecancel: 'The finger has moved too far from the axis of the swipe.',
  },
  $statics: {
    MARGIN: 20,
  },
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._swipeStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._swipeMove, touchend: this._swipeEnd });
    },
    _getFakeEventsMap: () => ({ start: 'swipestart', move: 'swipemove', end: 'swipe', cancel: 'swipecancel' }),

    _swipeStart(event: PointerInput): boolean | null {
      const result = this._gestureStart(event);
      if (result === null) return null;
      const { x, y } = this._getStartPosition();
      this.$raiseEvent({ name: 'swipestart', startX: x, startY: y, originalEvent: event });
      return result;
    },
    _swipeMove(event: PointerInput): boolean {
      return this._handleSwipeStep(event, 'swipemove', this._gestureMove);
    },
    _swipeEnd(event: PointerInput): boolean {
      return this._handleSwipeStep(event, 'swipeend', this._gestureEnd);
    },

    // Shared by move and end. `step` is a method passed without its object, hence the `call`. A
    // missing route skips the step and gives null, as does a step that refuses the event; both
    // abort the gesture. A result of false is not null, so the event is still raised.
    _handleSwipeStep(
      event: PointerInput,
      name: string,
      step: (event: PointerInput, route: Route) => boolean | null,
    ): boolean {
      const route = this._getRoute(this._getStartPosition(), vanto.touch.Event.getPositions(event)[0]);
      const result = route && step.call(this, event, route);
      if (result === null) return this._abortGesture(event);
      this.$raiseEvent({ name, route, originalEvent: event });
      return result;
    },

    _getStartPosition(): Position {
      return (this.startData as { positions: Position[] }).positions[0];
    },

    // Overrides the method of `Gesture` so that listeners on this object hear of the cancellation
    // before the inherited clean-up runs.
    _abortGesture(event: PointerInput): boolean {
      this.$raiseEvent('swipecancel');
      return this.$Gesture._abortGesture.call(this, event);
    },

    /** Returns the route of a movement, or null if the movement isn't clearly horizontal or vertical. */
    _getRoute(start: Position, end: Position): Route | null {
      const dx = end.x - start.x;
      const dy = end.y - start.y;
      const endPoints = { startX: start.x, startY: start.y, endX: end.x, endY: end.y };
      const [distance, deviation] = [Math.abs(dx), Math.abs(dy)].sort((a, b) => b - a);
      // The larger offset is the distance, the smaller one the deviation. From (100, 100) to (180,
      // 110) they are 80 and 10, which gives a swipe to the right of 80 pixels. At (180, 130) the
      // deviation of 30 exceeds `MARGIN`, so there is no route. Equal offsets have no main axis.
      if (distance === deviation || deviation > this.MARGIN) return null;
      if (distance === Math.abs(dx)) return { direction: dx < 0 ? 'left' : 'right', distance, ...endPoints };
      return { direction: dy < 0 ? 'up' : 'down', distance, ...endPoints };
    },
  },
});
