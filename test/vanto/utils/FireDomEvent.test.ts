/*
 * Checks the events that FireDomEvent creates, both as plain browser events and through the
 * wrapper vanto.DomEvent. The helper fire creates an input for one event and listens on the body,
 * so a result also shows that the event bubbled. Default values, touch and key data, and logged
 * errors are compared.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.FireDomEvent', 'vanto.DomEvent');
});

/**
 * Fires an event at a new input field. Returns the event that reaches the body, and the framework's wrapper for it.
 * Both are undefined if the event doesn't bubble.
 */
function fire(
  name: string,
  options?: Record<string, unknown>,
): { event: Event | undefined; seen: vanto.DomEvent | undefined } {
  const element = document.body.appendChild(document.createElement('input'));
  let event: Event | undefined;
  let seen: vanto.DomEvent | undefined;
  const listen = (fired: Event): void => {
    event = fired;
    seen = new vanto.DomEvent(fired);
  };
  document.body.addEventListener(name, listen);
  // The event is dispatched synchronously, so both variables are set, if at all, before the
  // listener is removed.
  vanto.utils.FireDomEvent.fireEvent(name, element, options);
  document.body.removeEventListener(name, listen);
  element.remove();
  return { event, seen };
}

test('pointer events have default values for options that are missing or have the wrong type', () => {
  const names = [
    'bubbles',
    'cancelable',
    'detail',
    'clientX',
    'pageX',
    'ctrlKey',
    'relatedTarget',
    'isPrimary',
    'view',
  ];
  const read = (event: object | undefined): unknown[] => names.map((name) => (event as Record<string, unknown>)[name]);
  expect(read(fire('click').event)).toEqual([true, true, 1, 0, 0, false, null, true, window]);
  const options = { bubbles: 1, detail: 'two', clientX: 7, ctrlKey: true, relatedTarget: 'none' };
  // Values of the wrong type fall back to the defaults: 1 for bubbles gives true, 'two' for detail
  // gives 1, and 'none' for relatedTarget gives null. The valid clientX and ctrlKey are kept.
  expect(read(fire('click', options).event)).toEqual([true, true, 1, 7, 7, true, null, true, window]);
  expect(fire('mousemove').event?.cancelable).toBe(false);
  expect(fire('mousemove', { cancelable: true }).event?.cancelable).toBe(true);
});

test('the framework can read the touch and key events that fireEvent creates', () => {
  const touches = [
    { clientX: 1, clientY: 2 },
    { clientX: 3, clientY: 4, pageX: 5, pageY: 6 },
  ];
  const { seen } = fire('touchstart', { touches, changedTouches: 'none' });
  // The first touch has no page position and takes over 1 and 2 from its client position; the
  // second keeps its own 5 and 6.
  expect(Array.from(seen?.touches ?? [])).toMatchObject([
    { pageX: 1, pageY: 2 },
    { pageX: 5, pageY: 6 },
  ]);
  expect(seen?.changedTouches).toBeUndefined();
  expect(fire('keydown', { keyCode: 13, shiftKey: true }).seen).toMatchObject({
    keyCode: 13,
    shiftKey: true,
    isSpecialKey: true,
  });
  // The character code 97 stands for 'a', while the key code is that of the capital letter, 65.
  expect(fire('keypress', { charCode: 97 }).seen).toMatchObject({ keyCode: 65, charCode: 97 });
});

test('a "change" event bubbles, but a "focus" event never does', () => {
  expect(fire('change').event).toMatchObject({ bubbles: true, cancelable: false });
  // The option can't make the event bubble, so the listener on the body hears nothing.
  expect(fire('focus', { bubbles: true }).event).toBeUndefined();
});

test('fireEvent logs an error for an unknown event or a missing element', () => {
  vanto.utils.FireDomEvent.fireEvent('Click', document.body);
  // The three names lead to three different methods, each with its own message for a missing
  // target.
  for (const name of ['click', 'keyup', 'blur']) vanto.utils.FireDomEvent.fireEvent(name, null as never);
  expect(takeErrors()).toEqual([
    "simulate(): Event 'Click' can't be simulated.",
    'simulateEvent(): Invalid target.',
    'simulateKeyEvent(): Invalid target.',
    'simulateHtmlEvent(): Invalid target.',
  ]);
});
