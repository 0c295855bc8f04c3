import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

type Point = Pick<PointerInput, 'pageX' | 'pageY' | 'clientX' | 'clientY'>;

function toPosition({ pageX, pageY, clientX = 0, clientY = 0 }: Point): Position {
  return { x: pageX || clientX, y: pageY || clientY };
}

const touchNames = { touchstart: 'touchstart', touchmove: 'touchmove', touchend: 'touchend' };
const mouseNames = { touchstart: 'mousedown', touchmove: 'mousemove', touchend: 'mouseup' };

/**
 * A browser emulates mouse events for a touch. These are the maximum delay in milliseconds and the maximum distance in
 * pixels between the touch and those events.
 */
const emulationLimits = { time: 2500, distance: 30 };

/** Reads positions, fingers and buttons from touch events and mouse events alike. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Event',
  $singleton: true,
  $fields: {} as {
    touch: boolean;
    touchEventMap: typeof touchNames;
    /** The last touch, and the number of mouse presses since then. */
    _lastTouch: (Position & { time: number; pressCount: number }) | null;
    _listenerAbortController: AbortController | null;
  },
  $constructor: function (): void {
    this.touch = 'ontouchstart' in Vanto.$window;
    this.touchEventMap = this.touch ? touchNames : mouseNames;
    this._lastTouch = null;
    this._listenerAbortController = this.touch ? new AbortController() : null;
    if (!this._listenerAbortController) return;
    const options = { capture: true, passive: true, signal: this._listenerAbortController.signal };
    for (const name of ['touchstart', 'touchend', 'mousedown']) {
      Vanto.$window.addEventListener(name, (event) => this._recordTouch(event), options);
    }
  },
  $destructor: function (): void {
    this._listenerAbortController?.abort();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _recordTouch({ changedTouches, timeStamp: time }: PointerInput): void {
      const finger = changedTouches?.[0];
      if (finger) this._lastTouch = { ...toPosition(finger), time, pressCount: 0 };
      else if (this._lastTouch && ++this._lastTouch.pressCount > 1) this._lastTouch = null;
    },

    /**
     * Whether the browser emulated this mouse event for a touch. If the browser doesn't report that, an event counts as
     * emulated if it is close to the last touch in time and position, until the mouse is pressed a second time.
     */
    isEmulatedMouseEvent(event: PointerInput): boolean {
      if (event.sourceCapabilities) return event.sourceCapabilities.firesTouchEvents;
      const touch = this._lastTouch;
      if (!touch || event.timeStamp - touch.time > emulationLimits.time) return false;
      const { x, y } = toPosition(event);
      return Math.hypot(x - touch.x, y - touch.y) <= emulationLimits.distance;
    },

    /**
     * Returns the positions of the fingers on the page, followed by those of fingers that have just been lifted. For a
     * mouse event, returns the position of the mouse.
     */
    getPositions(event: PointerInput): Position[] {
      const { touches = [], changedTouches = [], type } = event;
      if (touches.length + changedTouches.length === 0) return [toPosition(event)];
      const isTouchEnd = type === 'touchend' || type === 'touchcancel';
      return [...Array.from(touches), ...(isTouchEnd ? Array.from(changedTouches) : [])].map(toPosition);
    },

    /**
     * Returns 0 if the event belongs to the first finger on the page or to the main mouse button, and a higher number
     * for other fingers and buttons. When a finger is lifted, returns the number of fingers that are still on the page.
     */
    getFingerIndex({ touches = [], changedTouches = [], type, button = 0 }: PointerInput): number {
      if (changedTouches.length > 1) return 100 + changedTouches.length;
      if (changedTouches.length === 0) return button;
      if (type === 'touchend') return touches.length;
      const changedPosition = toPosition(changedTouches[0]);
      const index = Array.from(touches, toPosition).findIndex(
        ({ x, y }) => x === changedPosition.x && y === changedPosition.y,
      );
      return Math.max(index, 0);
    },
  },
});
