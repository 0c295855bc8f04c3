import { cdp, page } from 'vitest/browser';

type Point = [x: number, y: number];

const requestRealFrame = requestAnimationFrame;

/** Gives the tests a page that takes fingers, drawn pixel by pixel; call it before the framework starts. */
export async function prepareScreen(): Promise<void> {
  await page.viewport(360, 640);
  Object.assign(window, { ontouchstart: null });
  // Two fingers would enlarge the whole page, and every later position with it
  document.documentElement.style.touchAction = 'pan-x pan-y';
}

/** Puts real fingers on the screen, moves them or lifts them all, as the browser gets them from the system. */
export async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...points: Point[]) {
  const touchPoints = points.map(([x, y], id) => ({ x, y, id }));
  await cdp().send('Input.dispatchTouchEvent', { type, touchPoints });
  // The browser confirms a touch that can't be prevented before the page has heard it; a frame delivers what waits
  await new Promise(requestRealFrame);
}

/** Presses, moves or releases the real mouse. */
export async function mouse(
  type: 'mousePressed' | 'mouseMoved' | 'mouseReleased',
  x: number,
  y: number,
  button: 'left' | 'right' | 'middle' = 'left',
) {
  const buttons = type === 'mouseReleased' ? 0 : { left: 1, right: 2, middle: 4 }[button];
  await cdp().send('Input.dispatchMouseEvent', { type, x, y, button, buttons, clickCount: 1 });
}

/** Tells the page of fingers at once, without the browser's own judgement; `changed` are all unless given. */
export function tellTouch(target: Element, type: string, points: Point[], changed: Point[] = points): TouchEvent {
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
