/*
 * Feeds scripted touches to six gesture recognisers and compares the events they raise.
 * `simulateTouches` plays the steps on a single element under a fake clock, and the delegated
 * listener records the type and details of each gesture event. As all recognisers are loaded
 * together and react to the same touches, `getEventsOf` picks out the events of the one under
 * test. The framework must be running before the recognisers are loaded, and the records start
 * empty for each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { dispatchTouchEvent, prepareScreen } from './fingers';

type Point = [x: number, y: number];
/**
 * A pause in milliseconds, or a touch event with the positions of the fingers that are on the page after it. `lifted`
 * are the fingers that leave the page, and `cancelled` those whose touch the browser cancels.
 */
type Step = number | { start?: Point[]; move?: Point[]; end?: Point[]; lifted?: Point[]; cancelled?: Point[] };

const recognisers = ['SingleTap', 'DoubleTap', 'LongPress', 'Swipe', 'Drag', 'Pinch'] as const;
let heard: string[];
let details: Record<string, unknown>[];
let target: HTMLElement;

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load(...recognisers.map((name) => `vanto.touch.${name}`));
});

beforeEach(() => {
  // Faking `Date` together with the timers makes a pause of 1000 ms advance both by the same
  // amount, without any waiting.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  heard = [];
  details = [];
  document.body.innerHTML = '<div></div>';
  target = document.body.firstElementChild as HTMLElement;
  const fn = (event: vanto.DomEvent): void => {
    if (event.type.startsWith('touch')) return;
    // Both lists grow together, so the index of a type in `heard` also finds its entry in
    // `details`.
    heard.push(event.type);
    details.push({ ...event.detail, duration: event.duration });
  };
  vanto.utils.Delegate.addExpando(target, vanto.utils.Delegate.add({ fn }));
  // Vitest calls the returned function after each test. Pending timers run while the clock is
  // still fake, so that no gesture carries over into the next test, and errors are checked last to
  // include those raised by these timers.
  return () => {
    vi.runAllTimers();
    vi.useRealTimers();
    vanto.utils.Delegate.reset();
    expect(takeErrors()).toEqual([]);
  };
});

function simulateTouches(steps: Step[]): void {
  for (const step of steps) {
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else if (step.start) dispatchTouchEvent(target, 'touchstart', step.start, step.start.slice(-1));
    else if (step.move) dispatchTouchEvent(target, 'touchmove', step.move);
    else if (step.cancelled) dispatchTouchEvent(target, 'touchcancel', [], step.cancelled);
    else dispatchTouchEvent(target, 'touchend', step.end ?? [], step.lifted);
  }
}

/** Returns the recorded events that belong to one recogniser. */
function getEventsOf(name: (typeof recognisers)[number]): string[] {
  // A plain tap, for example, also starts a double tap and a long press, so `heard` holds more
  // than the events of one recogniser.
  const { delegatedGestures } = vanto.utils.Delegate;
  return heard.filter((type) => delegatedGestures[type] === `vanto.touch.${name}`);
}

const a: Point = [50, 50];
const up = { lifted: [a] };
/**
 * The finger stays down for 60 ms. A pause written after `...tap` is therefore counted from the
 * release.
 */
const tap: Step[] = [{ start: [a] }, 60, up];

// The pauses lie close to the limits on purpose: 249 ms after the release there is no single tap
// yet, at 250 ms there is. A second touch after 240 ms comes just in time to cancel it, and the
// 300 ms that follow show that it isn't raised later. A long press interrupted by the device after
// 500 ms still completes after another 500 ms.
test.each<[(typeof recognisers)[number], string, Step[], string[]]>([
  ['SingleTap', 'not before 250 ms', [...tap, 249], ['singletapstart']],
  ['SingleTap', 'after 250 ms', [...tap, 250], ['singletapstart', 'singletap']],
  ['SingleTap', 'cancelled by a second touch', [...tap, 240, ...tap, 300], ['singletapstart', 'singletapcancel']],
  [
    'SingleTap',
    'cancelled by a movement',
    [{ start: [a] }, { move: [[50, 61]] }],
    ['singletapstart', 'singletapcancel'],
  ],
  ['DoubleTap', 'within 200 ms', [...tap, 150, ...tap, 900], ['doubletapstart', 'doubletap']],
  [
    'DoubleTap',
    'cancelled if the second touch is too late',
    [...tap, 250, ...tap, 10],
    ['doubletapstart', 'doubletapcancel', 'doubletapstart'],
  ],
  [
    'DoubleTap',
    'cancelled by a movement of the second touch',
    [...tap, 150, { start: [a] }, { move: [[61, 50]] }, { lifted: [[61, 50]] }, 900],
    ['doubletapstart', 'doubletapcancel'],
  ],
  ['LongPress', 'while the finger does not move', [{ start: [a] }, 1000, up, 900], ['longpressstart', 'longpress']],
  ['LongPress', 'cancelled by a release', [{ start: [a] }, 900, up, 900], ['longpressstart', 'longpresscancel']],
  [
    'LongPress',
    'even if the device starts its own long press',
    [{ start: [a] }, 500, { cancelled: [a] }, 500],
    ['longpressstart', 'longpress'],
  ],
  [
    'LongPress',
    'cancelled if the device takes over the touch too early',
    [{ start: [a] }, 80, { cancelled: [a] }, 1000],
    ['longpressstart', 'longpresscancel'],
  ],
  ['Drag', 'not without a movement', [...tap, { start: [a, [90, 90]] }, { start: [a] }, { cancelled: [a] }], []],
  [
    'Drag',
    'from the first pixel',
    [{ start: [a] }, { move: [[51, 50]] }, { move: [[51, 90]] }, { lifted: [[51, 90]] }],
    ['dragstart', 'dragmove', 'drag'],
  ],
  [
    'Drag',
    'cancelled by a second finger',
    [{ start: [a] }, { move: [[51, 50]] }, { start: [[51, 50], a] }, { move: [[51, 50], a] }],
    ['dragstart', 'dragcancel'],
  ],
  ['Swipe', 'cancelled without a movement', tap, ['swipestart', 'swipecancel']],
  ['Pinch', 'not with one finger', [...tap, { start: [a] }, { move: [[90, 90]] }], []],
  [
    'Pinch',
    'cancelled when a finger is missing',
    [{ start: [a] }, { start: [a, [150, 50]] }, { move: [a] }],
    ['pinchstart', 'pinchcancel'],
  ],
])('%s raises the expected events: %s', (name, _title, steps, expected) => {
  simulateTouches(steps);
  expect(getEventsOf(name)).toEqual(expected);
});

test('the duration of a gesture starts with its last touch', () => {
  // The long press lasts 1000 ms. The double tap consists of a touch at 50 and another at 70,
  // which is lifted at 71 after 30 ms; its duration and start position come from the second touch
  // alone.
  simulateTouches([{ start: [a] }, 1000, up, 500, ...tap, 100, { start: [[70, 70]] }, 30, { lifted: [[71, 70]] }]);
  expect(details[heard.indexOf('longpress')]).toMatchObject({ duration: 1000, currentX: 50 });
  expect(details[heard.indexOf('doubletap')]).toMatchObject({ duration: 30, startX: 70, currentX: 71 });
});

// A swipe may stray sideways by a fifth of its length: 20 pixels on 100 still pass, 21 don't. The
// distance is measured along the main axis, so [100, 20] gives 100 and not the 102 of the
// diagonal.
test.each<[Point, string, number]>([
  [[100, 20], 'right', 100],
  [[-50, 0], 'left', 50],
  [[20, -100], 'up', 100],
  [[0, 1], 'down', 1],
  [[100, 21], '', 0],
  [[30, 30], '', 0],
])('a swipe by %j has the direction "%s"', ([dx, dy], direction, distance) => {
  const routes: unknown[] = [];
  const note = ({ name, route }: { name: string; route?: { direction: string } }): void => {
    routes.push([name, route?.direction]);
  };
  // This listens to the class itself, whose events have other names than those raised on the
  // element: a completed swipe is `swipeend` here and `swipe` there. The scope identifies the
  // listener when it is removed below.
  vanto.touch.Swipe.$on({ '*': note, scope: window });
  const end: Point = [200 + dx, 200 + dy];
  simulateTouches([{ start: [[200, 200]] }, { move: [end] }, { lifted: [end] }]);
  vanto.touch.Swipe.$unregisterListeners(window);
  expect(routes[0]).toEqual(['swipestart', undefined]);
  if (!direction) {
    expect(routes.slice(1)).toEqual([['swipecancel', undefined]]);
    expect(getEventsOf('Swipe')).toEqual(['swipestart', 'swipecancel']);
    return;
  }
  expect(routes.slice(1)).toEqual([
    ['swipemove', direction],
    ['swipeend', direction],
  ]);
  expect(getEventsOf('Swipe')).toEqual(['swipestart', 'swipemove', 'swipe']);
  const swipe = { direction, distance, startX: 200, startY: 200, endX: end[0], currentY: end[1] };
  expect(details[heard.indexOf('swipe')]).toMatchObject(swipe);
});

test.each<[string, Step]>([
  ['first', { end: [[100, 99]], lifted: [[250, 100]] }],
  ['second', { end: [[250, 100]], lifted: [[100, 99]] }],
])('the angle of a pinch is not reversed when the %s finger is lifted', (_title, end) => {
  const first: Point = [250, 100];
  // The second finger moves from 100 to 150 pixels left of the first and ends up 1 pixel below it,
  // which gives a distance of 150, a variation of 50 and an angle of about 179.6 degrees.
  simulateTouches([{ start: [first] }, { start: [first, [150, 100]] }, { move: [first, [100, 101]] }]);
  const move = details[heard.indexOf('pinchmove')] as Record<string, number>;
  expect([move.distance, move.dVariation, move.angle].map(Math.round)).toEqual([150, 50, 180]);
  simulateTouches([end]);
  // At the end the left finger is 1 pixel above the other, so the angle passes 180 and becomes
  // about -179.6. If the lifted finger and the remaining one changed places, it would be close to
  // 0.
  expect(details[heard.indexOf('pinch')].angle).toBeLessThan(-179);
  expect(getEventsOf('Pinch')).toEqual(['pinchstart', 'pinchmove', 'pinch']);
});

test('recognisers remove their listeners when the window is no longer used, and add them for its next use', () => {
  const count = (): number => vanto.utils.Event.getListeners(document.body, 'touchstart')?.length ?? 0;
  // Taken before the reset, while the listener of `Delegate` still counts. Attaching the window
  // again brings back just those of the recognisers.
  const present = count();
  vanto.utils.Delegate.reset();
  expect(count()).toBe(0);
  vanto.utils.VantoWindow.attachWindow();
  expect(count()).toBe(recognisers.length);
  vanto.utils.VantoWindow.detachWindow();
  // The additional listener belongs to `vanto.utils.Delegate`.
  expect(present).toBe(recognisers.length + 1);
});
