import { cdp, page } from 'vitest/browser';

type Point = [x: number, y: number];

const requestRealFrame = requestAnimationFrame;

/**
 * Sets the size of the page so that it is shown without scaling, and makes the framework detect a touch screen. Call it
 * before the framework starts.
 */
export async function prepareScreen(): Promise<void> {
  await page.viewport(360, 640);
  Object.assign(window, { ontouchstart: null });
  // Disable pinch zoom. It would enlarge the page and so shift all later positions.
  document.documentElement.style.touchAction = 'pan-x pan-y';
}

/**
 * Makes the browser handle a touch as if it came from a real touch screen. `points` are the positions of the fingers;
 * there are none for `touchEnd`, which lifts all fingers.
 */
export async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...points: Point[]) {
  const touchPoints = points.map(([x, y], id) => ({ x, y, id }));
  await cdp().send('Input.dispatchTouchEvent', { type, touchPoints });
  // If a touch event can't be prevented, the browser confirms it before the page has received it. Wait for the next
  // frame, by which the page has received it.
  await new Promise(requestRealFrame);
}

/** Makes the browser handle a mouse event as if it came from a real mouse. */
export async function mouse(
  type: 'mousePressed' | 'mouseMoved' | 'mouseReleased',
  x: number,
  y: number,
  button: 'left' | 'right' | 'middle' = 'left',
) {
  const buttons = type === 'mouseReleased' ? 0 : { left: 1, right: 2, middle: 4 }[button];
  await cdp().send('Input.dispatchMouseEvent', { type, x, y, button, buttons, clickCount: 1 });
}

/**
 * Dispatches a touch event directly on an element, without the browser's own processing of touches. `points` are the
 * fingers on the page, and `changed` those that the event reports as changed.
 */
export function dispatchTouchEvent(
  target: Element,
  type: string,
  points: Point[],
  changed: Point[] = points,
): TouchEvent {
  const toTouches = (list: Point[]): Touch[] =>
    list.map(([x, y], identifier) => new Touch({ identifier, target, clientX: x, clientY: y, pageX: x, pageY: y }));
  const event = new TouchEvent(type, {
    bubbles: true,
    cancelable: true,
    touches: toTouches(points),
    changedTouches: toTouches(changed),
  });
  target.dispatchEvent(event);
  return event;
}
