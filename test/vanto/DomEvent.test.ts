/*
 * Checks how `vanto.DomEvent` wraps browser events: the fields it copies, the types and key codes
 * it normalises, how it classifies keys, and how a wrapper passes calls on to its source. The
 * framework and the class are loaded once before the tests, which then use the global `vanto`.
 * Shared events are tested last, since they stay usable only until their users have released them.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework } from '../framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.DomEvent');
});

/** Creates a browser event with properties that the `Event` constructor doesn't accept. */
function platformEvent(type: string, members: object = {}): Event {
  const event = new Event(type, { cancelable: true });
  // Defined properties shadow the getters of the prototype. They aren't enumerable either, so the
  // wrapper has to read such fields by name to find them.
  for (const [name, value] of Object.entries(members)) Object.defineProperty(event, name, { value });
  return event;
}

test('copies the fields of a browser event and normalises its type', () => {
  const source = new MouseEvent('click', { clientX: 3, shiftKey: true });
  // A new event has no target. Dispatching sets it, and it remains set afterwards.
  document.body.dispatchEvent(source);
  expect(new vanto.DomEvent(source)).toMatchObject({
    type: 'click',
    target: document.body,
    clientX: 3,
    shiftKey: true,
    keyCode: 0,
    charCode: 0,
    isSpecialKey: false,
  });
  const types = ['focusin', 'focusout', 'DOMMouseScroll', 'webkitAnimationEnd', 'webkitTransitionEnd', 'TouchStart'];
  expect(types.map((type) => new vanto.DomEvent(new Event(type)).type)).toEqual([
    'focus',
    'blur',
    'mousewheel',
    'animationend',
    'transitionend',
    'touchstart',
  ]);
});

test('converts character codes into key codes, and only once if an event is wrapped again', () => {
  // Each pair holds a character code and the expected key code. The letter a (97) becomes the key
  // A (65), the digit 5 (53) becomes 5 on the numeric keypad (101), and Enter (13) stays as it is.
  const cases: [number, number][] = [
    [97, 65],
    [53, 101],
    [33, 49],
    [13, 13],
    [43, 107],
  ];
  for (const [charCode, keyCode] of cases) {
    const event = new vanto.DomEvent(platformEvent('keypress', { keyCode: charCode, charCode }));
    expect(event).toMatchObject({ keyCode, charCode });
    // The key code 101 is also the character code of the letter e, so a second conversion would
    // turn it into 69.
    expect(new vanto.DomEvent(event)).toMatchObject({ keyCode, charCode });
  }
  const down = new vanto.DomEvent(platformEvent('keydown', { keyCode: 65, ctrlKey: true }));
  expect(down).toMatchObject({ keyCode: 65, charCode: 0, isSpecialKey: true });
});

test('recognises special keys and navigation keys', () => {
  const { DomEvent } = vanto;
  // The filter keeps the order of the codes. A modifier makes 65 and 41 special but not its own
  // key: 17 is absent with Ctrl, 18 with Alt. The codes 45 and 46 are special in none of the three
  // cases.
  const findSpecialKeys = (event: object): number[] =>
    [65, 17, 18, 45, 46, 13, 33, 40, 41].filter((code) => DomEvent.isSpecialKey(code, event));
  expect(findSpecialKeys({})).toEqual([13, 33, 40]);
  expect(findSpecialKeys({ ctrlKey: true })).toEqual([65, 18, 13, 33, 40, 41]);
  expect(findSpecialKeys({ altKey: true })).toEqual([65, 17, 13, 33, 40, 41]);
  expect([8, 9, 13, 27, 32, 33, 40].filter((code) => DomEvent.isNavigationKey(code))).toEqual([9, 13, 27, 33, 40]);
  expect([DomEvent.KC_A, DomEvent.KC_Z, DomEvent.KC_NINE, DomEvent.KC_NUM_ZERO, DomEvent.KC_F12]).toEqual([
    65, 90, 57, 96, 123,
  ]);
});

test('preventDefault also prevents the default of the browser event, and can stop its propagation', () => {
  const source = new Event('touchmove', { cancelable: true });
  const stop = vi.spyOn(source, 'stopPropagation');
  const event = new vanto.DomEvent(source);
  // The call has to travel through two wrappers to reach the browser event, and the inner wrapper
  // has to record it as well.
  const wrapper = new vanto.DomEvent(event);
  wrapper.preventDefault();
  expect([event, wrapper]).toMatchObject([
    { hasPreventDefault: true, hasStopPropagation: false },
    { hasPreventDefault: true },
  ]);
  expect([source.defaultPrevented, stop.mock.calls.length]).toEqual([true, 0]);
  wrapper.preventDefault(true);
  expect([event.hasStopPropagation, stop.mock.calls.length]).toEqual([true, 1]);
});

test('a shared event is disposed when its last user releases it', () => {
  const event = vanto.DomEvent.getFakeEvent('DragStart', document.body);
  expect(event).toMatchObject({ type: 'DragStart', target: document.body });
  event.preventDefault(true);
  // `getWrapper` hands the same object to a second user, so the first release must leave the
  // target in place.
  expect(vanto.DomEvent.getWrapper(event)).toBe(event);
  event.disposeWrapper();
  expect(event.target).toBe(document.body);
  event.disposeWrapper();
  event.disposeWrapper();
  expect(event.target).toBeNull();
  expect(vanto.DomEvent.getWrapper(new Event('click'))).toMatchObject({ type: 'click' });
});
