import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

type Point = Pick<PointerInput, 'pageX' | 'pageY' | 'clientX' | 'clientY'>;

function toPosition({ pageX, pageY, clientX = 0, clientY = 0 }: Point): Position {
  return { x: pageX || clientX, y: pageY || clientY };
}

const touchNames = { touchstart: 'touchstart', touchmove: 'touchmove', touchend: 'touchend' };
const mouseNames = { touchstart: 'mousedown', touchmove: 'mousemove', touchend: 'mouseup' };

/** The mouse events that a browser makes of a touch come within so many milliseconds and pixels of it. */
const echo = { time: 2500, distance: 30 };

/** Reads fingers and mouse alike. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Event',
  $singleton: true,
  $fields: {} as {
    touch: boolean;
    touchEventMap: typeof touchNames;
    /** The last touch, and the mouse presses since. */
    _lastTouch: (Position & { time: number; presses: number }) | null;
    _listening: AbortController | null;
  },
  $constructor: function (): void {
    this.touch = 'ontouchstart' in Vanto.$window;
    this.touchEventMap = this.touch ? touchNames : mouseNames;
    this._lastTouch = null;
    this._listening = this.touch ? new AbortController() : null;
    if (!this._listening) return;
    const options = { capture: true, passive: true, signal: this._listening.signal };
    for (const name of ['touchstart', 'touchend', 'mousedown']) {
      Vanto.$window.addEventListener(name, (event) => this._remember(event), options);
    }
  },
  $destructor: function (): void {
    this._listening?.abort();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _remember({ changedTouches, timeStamp: time }: PointerInput): void {
      const finger = changedTouches?.[0];
      if (finger) this._lastTouch = { ...toPosition(finger), time, presses: 0 };
      else if (this._lastTouch && ++this._lastTouch.presses > 1) this._lastTouch = null;
    },

    /** Whether the browser has made this mouse event of a touch; where it does not tell, the press that follows one is. */
    isEmulated(event: PointerInput): boolean {
      if (event.sourceCapabilities) return event.sourceCapabilities.firesTouchEvents;
      const touch = this._lastTouch;
      if (!touch || event.timeStamp - touch.time > echo.time) return false;
      const { x, y } = toPosition(event);
      return Math.hypot(x - touch.x, y - touch.y) <= echo.distance;
    },

    /** The fingers on the page, then those that have just left it; or the mouse. */
    getPositions(event: PointerInput): Position[] {
      const { touches = [], changedTouches = [], type } = event;
      if (touches.length + changedTouches.length === 0) return [toPosition(event)];
      const hasLeft = type === 'touchend' || type === 'touchcancel';
      return [...Array.from(touches), ...(hasLeft ? Array.from(changedTouches) : [])].map(toPosition);
    },

    /** 0 for the mouse's main button and a finger that is alone or was there first; higher for others and for several. */
    getFingerIndex({ touches = [], changedTouches = [], type, button = 0 }: PointerInput): number {
      if (changedTouches.length > 1) return 100 + changedTouches.length;
      if (changedTouches.length === 0) return button;
      if (type === 'touchend') return touches.length;
      const changed = toPosition(changedTouches[0]);
      const index = Array.from(touches, toPosition).findIndex(({ x, y }) => x === changed.x && y === changed.y);
      return Math.max(index, 0);
    },
  },
});
