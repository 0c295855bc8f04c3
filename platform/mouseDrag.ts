export type Point = Pick<MouseEvent, 'clientX' | 'clientY'>;

/** The methods of a scroller that handle a touch, or a drag with the mouse. */
export interface DragHandler {
  press(target: EventTarget | null, point: Point): void;
  /** Returns true if the movement pulls the content down past its top, and false if it should scroll the content. */
  pull(target: EventTarget | null, point: Point): boolean;
  release(isCancelled: boolean): void;
}

/** How far the mouse has to move until a press counts as a drag instead of a click, in pixels. */
const dragThreshold = 12;

const axes = {
  x: { point: 'clientX', position: 'scrollLeft', whole: 'scrollWidth', seen: 'clientWidth', overflow: 'overflowX' },
  y: { point: 'clientY', position: 'scrollTop', whole: 'scrollHeight', seen: 'clientHeight', overflow: 'overflowY' },
} as const;

/** Returns the pressed element and its ancestors, up to the frame. */
function listPressedElements(event: Event, frame: Element): Element[] {
  const path = event.composedPath().filter((target) => target instanceof Element);
  return path.slice(0, path.indexOf(frame) + 1);
}

/**
 * Whether an element handles mouse movements itself. Form fields do so to select text. So do elements such as sliders
 * and maps, which also handle touches themselves.
 */
function handlesMouseItself(element: Element): boolean {
  return element.matches('input, select, textarea') || getComputedStyle(element).touchAction === 'none';
}

/**
 * Finds the innermost element that can scroll in the direction of the drag. Returns a function that scrolls it to
 * follow the mouse.
 */
function createBoxScroller(path: Element[], start: Point, currentPoint: Point): (point: Point) => void {
  const isSideways = Math.abs(currentPoint.clientX - start.clientX) > Math.abs(currentPoint.clientY - start.clientY);
  const { point: coordinate, position, whole: contentSize, seen: visibleSize, overflow } = axes[isSideways ? 'x' : 'y'];
  const box = path.find((element) => {
    const remainingDistance =
      currentPoint[coordinate] > start[coordinate]
        ? element[position]
        : element[contentSize] - element[visibleSize] - element[position];
    return remainingDistance >= 1 && /auto|scroll/.test(getComputedStyle(element)[overflow]);
  });
  const initialPosition = box?.[position] ?? 0;
  return (point) => {
    if (box) box[position] = initialPosition - (point[coordinate] - start[coordinate]);
  };
}

/**
 * Lets the traveller scroll the content of a frame by dragging it with the mouse, as with a finger. Browsers don't
 * support this.
 */
export function enableMouseDrag(frame: HTMLElement, dragHandler: DragHandler, signal: AbortSignal): void {
  let press: { start: Point; path: Element[] } | undefined;
  let scroll: ((point: Point) => void) | undefined;

  const onPointerDown = (event: PointerEvent): void => {
    scroll = undefined;
    const path = listPressedElements(event, frame);
    const isOnScrollbar = path[0].clientWidth > 0 && event.offsetX > path[0].clientWidth;
    if (event.pointerType !== 'mouse' || event.button !== 0 || isOnScrollbar || path.some(handlesMouseItself)) return;
    press = { start: event, path };
    dragHandler.press(event.target, event);
  };
  const move = (event: PointerEvent): void => {
    if (!press) return;
    const { start, path } = press;
    if (!scroll && Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY) < dragThreshold) return;
    scroll ??= createBoxScroller(path, start, event);
    frame.classList.add('dragged');
    if (!dragHandler.pull(path[0], event)) scroll(event);
  };
  const end = ({ type }: PointerEvent): void => {
    if (press) dragHandler.release(type === 'pointercancel');
    press = undefined;
    frame.classList.remove('dragged');
  };
  const preventWhilePressed = (event: Event): void => {
    if (press) event.preventDefault();
  };
  const cancelClickAfterDrag = (event: MouseEvent): void => {
    // A click has a `detail` of 0 if it was triggered with the keyboard. It then has nothing to do with the drag.
    if (!scroll || event.detail === 0) return;
    event.preventDefault();
    event.stopPropagation();
  };

  const options = { signal, capture: true };
  frame.addEventListener('pointerdown', onPointerDown, options);
  frame.addEventListener('selectstart', preventWhilePressed, options);
  frame.addEventListener('dragstart', preventWhilePressed, options);
  frame.addEventListener('click', cancelClickAfterDrag, options);
  addEventListener('pointermove', move, options);
  addEventListener('pointerup', end, options);
  addEventListener('pointercancel', end, options);
}
