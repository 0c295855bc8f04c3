import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

interface PinchData {
  /** The distance between the fingers in pixels. `dVariation` is its change since the start of the gesture. */
  distance: number;
  dVariation: number;
  /** The angle of the line between the fingers, from -180 to 180 degrees. */
  angle: number;
}

const data = {
  distance: 'pixels between the fingers',
  dVariation: 'change of the distance since the start',
  angle: 'degrees',
  originalEvent: 'the DOM event',
};

/**
 * Recognises a pinch: two fingers that move towards each other, apart or around each other. Code can also listen for
 * its events on this object.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Pinch',
  $extends: 'vanto.touch.Gesture',
  $singleton: true,
  $events: {
    pinchstart: { properties: data },
    pinchmove: { properties: data },
    pinchend: { properties: data },
    pinchcancel: 'Fewer than two fingers are on the screen.',
  },
  $statics: {
    NB_TOUCHES: 2,
  },
  $fields: {} as {
    primaryPoint: Position | null;
    secondaryPoint: Position | null;
    initialPinchData: PinchData | null;
    lastKnownAngle: number | null;
  },
  $constructor: function (): void {
    this.primaryPoint = null;
    this.secondaryPoint = null;
    this.initialPinchData = null;
    this.lastKnownAngle = null;
    this.$Gesture.constructor.call(this);
  },
  $prototype: {
    _getInitialListenersList() {
      return this._createListenerList({ touchstart: this._pinchStart });
    },
    _getAdditionalListenersList() {
      return this._createListenerList({ touchmove: this._pinchMove, touchend: this._pinchEnd });
    },
    _getFakeEventsMap: () => ({ start: 'pinchstart', move: 'pinchmove', end: 'pinch', cancel: 'pinchcancel' }),

    _pinchStart(event: PointerInput): boolean | null {
      if (!event.touches || event.touches.length < 2) return !event.defaultPrevented;
      this.initialPinchData = null;
      this.initialPinchData = this._measurePinch(event);
      this.lastKnownAngle = this.initialPinchData.angle;
      this.$raiseEvent({ name: 'pinchstart', ...this.initialPinchData, originalEvent: event });
      return this._gestureStart(event, this.initialPinchData);
    },

    _pinchMove(event: PointerInput): boolean | null {
      if (!event.touches || event.touches.length < 2) return this._abortGesture(event);
      const pinch = this._measurePinch(event);
      this.lastKnownAngle = pinch.angle;
      this.$raiseEvent({ name: 'pinchmove', ...pinch, originalEvent: event });
      return this._gestureMove(event, pinch);
    },

    _pinchEnd(event: PointerInput): boolean | null {
      if (vanto.touch.Event.getPositions(event).length < 2) return this._abortGesture(event);
      const pinch = this._measurePinch(event);
      // The finger that stays on the screen is now listed first. If it was the second one before, the angle has turned
      // by about 180 degrees, so calculate it with the fingers in their old order.
      const angleChange = Math.abs(pinch.angle - (this.lastKnownAngle as number));
      if (Math.min(angleChange, 360 - angleChange) > 150) {
        pinch.angle = this.__calculateAngle(this.secondaryPoint as Position, this.primaryPoint as Position);
      }
      this.$raiseEvent({ name: 'pinchend', ...pinch, originalEvent: event });
      return this._gestureEnd(event, pinch);
    },

    _abortGesture(event: PointerInput): boolean {
      this.$raiseEvent('pinchcancel');
      return this.$Gesture._abortGesture.call(this, event);
    },

    /** Measures the distance and the angle between the first two fingers of the event. */
    _measurePinch(event: PointerInput): PinchData {
      const [primaryPosition, secondaryPosition] = vanto.touch.Event.getPositions(event);
      this.primaryPoint = primaryPosition;
      this.secondaryPoint = secondaryPosition;
      const distance = this._calculateDistance(
        primaryPosition.x,
        primaryPosition.y,
        secondaryPosition.x,
        secondaryPosition.y,
      );
      const initialDistance = this.initialPinchData?.distance ?? distance;
      return {
        distance,
        dVariation: distance - initialDistance,
        angle: this.__calculateAngle(primaryPosition, secondaryPosition),
      };
    },

    __calculateAngle(primary: Position, secondary: Position): number {
      return (Math.atan2(secondary.y - primary.y, secondary.x - primary.x) * 180) / Math.PI;
    },
  },
});
