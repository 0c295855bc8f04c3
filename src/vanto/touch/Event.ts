import type { PointerInput } from './PointerInput';
import type { Position } from './Position';

type Point = Pick<PointerInput, 'pageX' | 'pageY' | 'clientX' | 'clientY'>;

function toPosition({ pageX, pageY, clientX = 0, clientY = 0 }: Point): Position {
  return { x: pageX || clientX, y: pageY || clientY };
}

const touchNames = { touchstart: 'touchstart', touchmove: 'touchmove', touchend: 'touchend' };
const mouseNames = { touchstart: 'mousedown', touchmove: 'mousemove', touchend: 'mouseup' };

/** Reads fingers and mouse alike. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.Event',
  $singleton: true,
  $fields: {} as {
    touch: boolean;
    touchEventMap: typeof touchNames;
  },
  $constructor: function (): void {
    this.touch = 'ontouchstart' in Vanto.$window;
    this.touchEventMap = this.touch ? touchNames : mouseNames;
  },
  $prototype: {
    /** Whether the browser has made this mouse event of a touch; where it does not tell, all on a touch screen are. */
    isEmulated(event: PointerInput): boolean {
      return event.sourceCapabilities?.firesTouchEvents ?? this.touch;
    },

    /** The fingers on the page, then those that have just left it; or the mouse. */
    getPositions(event: PointerInput): Position[] {
      const { touches = [], changedTouches = [], type } = event;
      if (touches.length + changedTouches.length === 0) return [toPosition(event)];
      const hasLeft = type === 'touchend' || type === 'touchcancel';
      return [...Array.from(touches), ...(hasLeft ? Array.from(changedTouches) : [])].map(toPosition);
    },

    /** 0 for the mouse and for a finger that is alone or was there first; higher for others and for several at once. */
    getFingerIndex({ touches = [], changedTouches = [], type }: PointerInput): number {
      if (changedTouches.length > 1) return 100 + changedTouches.length;
      if (changedTouches.length === 0) return 0;
      if (type === 'touchend') return touches.length;
      const changed = toPosition(changedTouches[0]);
      const index = Array.from(touches, toPosition).findIndex(({ x, y }) => x === changed.x && y === changed.y);
      return Math.max(index, 0);
    },
  },
});
