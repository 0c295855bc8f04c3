/*
 * Checks how vanto.utils.Event registers, calls, lists and removes listeners. The tests share one
 * box with two inputs, which is created once, and the reset after a test keeps its listeners from
 * reaching the next one. Removal looks for the callback that was passed when adding, so tests keep
 * a reference to the function or callback object. Tests that provoke errors read them with
 * takeErrors.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.VantoWindow');
  document.body.innerHTML = '<div id="box"><input id="one"><input id="two"></div>';
});
afterEach(() => vanto.utils.Event.reset());

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;

test('listeners can be added to an element, an id, a collection, the document and the window', () => {
  // The new name keeps the browser's own Event constructor and type usable inside the tests.
  const { Event: events } = vanto.utils;
  const heard: unknown[] = [];
  // An arrow function would not receive its own this. No scope is passed, so this has to be the
  // element that currently handles the event.
  const fn = function (this: unknown, event: Event, name: unknown): void {
    heard.push([name, this === event.currentTarget]);
  };
  const targets = { element: get('box'), id: 'box', collection: get('box').children, document, window };
  for (const [name, target] of Object.entries(targets)) {
    expect(events.addListener(target, 'click', { fn, args: name })).toBe(true);
  }
  get('two').click();
  // The click starts at the second input, which belongs to the collection, and then bubbles. The
  // two listeners on the box run in the order in which they were added.
  expect(heard.map((entry) => (entry as string[])[0])).toEqual(['collection', 'element', 'id', 'document', 'window']);
  expect(heard.every((entry) => (entry as boolean[])[1])).toBe(true);
  // The function alone is enough to find the listener, even though it was added with args.
  for (const target of Object.values(targets)) expect(events.removeListener(target, 'click', { fn })).toBe(true);
  expect(events.removeListener('box', 'click', { fn })).toBe(false);
  get('two').click();
  expect(heard.length).toBe(5);
});

test('addListener returns false for a missing element or an invalid callback', () => {
  const { Event: events } = vanto.utils;
  const fn = (): void => {};
  expect(events.addListener('missing', 'click', { fn })).toBe(false);
  expect(takeErrors()).toEqual(["Unable to add 'click' event on element missing"]);
  // These three calls return false without logging anything: a string as fn with no scope, a bare
  // function instead of a callback record, and an object that is no event target.
  expect(events.addListener(get('box'), 'click', { fn: 'name' })).toBe(false);
  expect(events.addListener(get('box'), 'click', fn as never)).toBe(false);
  expect(events.addListener({} as never, 'click', { fn })).toBe(false);
  expect(takeErrors()).toEqual([]);
  // The replacement applies to a single call; after that the spy passes calls on to the real
  // method.
  vi.spyOn(get('box'), 'addEventListener').mockImplementationOnce(() => {
    throw new Error('refused');
  });
  expect(events.addListener(get('box'), 'click', { fn })).toBe(false);
  expect(takeErrors()).toEqual([expect.stringContaining("Unable to add 'click' event on element")]);
  // A failed registration must leave no entry behind.
  expect(events.getListeners(get('box'))).toBeNull();
});

test('removeListener prefers the listener with the given scope, but also accepts one with another scope', () => {
  const { Event: events } = vanto.utils;
  const called: string[] = [];
  const fn = function (this: { name: string }): void {
    called.push(this.name);
  };
  const [a, b, other] = [{ name: 'a' }, { name: 'b' }, { name: 'other' }];
  for (const scope of [a, b]) events.addListener('one', 'click', { fn, scope });
  events.removeListener('one', 'click', { fn, scope: b });
  get('one').click();
  // No listener has this scope, so the one that remains for the same function, with scope a, is
  // removed. The second click therefore adds nothing.
  events.removeListener('one', 'click', { fn, scope: other });
  get('one').click();
  expect(called).toEqual(['a']);
});

test('a callback object can be a listener, is removed only by the same object, and is not disposed', () => {
  const { Event: events } = vanto.utils;
  const fn = vi.fn();
  const callback = new vanto.utils.Callback({ fn, scope: window });
  events.addListener('one', 'click', callback);
  // An equal function and scope are not enough here, because callback objects are compared by
  // identity.
  expect(events.removeListener('one', 'click', new vanto.utils.Callback({ fn, scope: window }))).toBe(false);
  get('one').click();
  expect(events.removeListener('one', 'click', callback)).toBe(true);
  // The callback still belongs to the caller after its removal. With the click before, this makes
  // two calls.
  callback.call('still alive');
  expect(fn.mock.calls.length).toBe(2);
});

test('focusin and focusout listeners are called when the focus changes inside their element', () => {
  const { Event: events } = vanto.utils;
  const heard: unknown[] = [];
  const fn = (event: FocusEvent): unknown => heard.push([event.type, (event.target as HTMLElement).id]);
  events.addListener(document.body, 'focusin', { fn });
  events.addListener(document.body, 'focusout', { fn });
  // Events created this way don't bubble, so the body can notice them only in the capture phase.
  get('one').dispatchEvent(new FocusEvent('focus'));
  get('one').dispatchEvent(new FocusEvent('blur'));
  expect(heard).toEqual([
    ['focus', 'one'],
    ['blur', 'one'],
  ]);
  // The listener is stored under the type 'focus', but is also found when asking for 'focusin'.
  expect(events.getListeners(document.body, 'focusin')).toMatchObject([{ type: 'focus', fn: { fn }, index: 0 }]);
});

test('touch and wheel listeners on the body can prevent the default action', () => {
  const fn = (event: Event): void => event.preventDefault();
  for (const name of ['touchstart', 'touchmove', 'mousewheel']) {
    vanto.utils.Event.addListener(document.body, name, { fn });
    // Browsers may treat such listeners on the body as passive and then ignore preventDefault. The
    // result false proves that the default action was prevented.
    expect(get('one').dispatchEvent(new Event(name, { bubbles: true, cancelable: true }))).toBe(false);
  }
});

test('mousemove events that repeat the previous position are ignored', () => {
  const fn = vi.fn();
  vanto.utils.Event.addListener('one', 'mousemove', { fn });
  // A position is compared with the previous one only: the second 1 is dropped, but the 1 after
  // the 2 is reported.
  for (const clientX of [1, 1, 2, 1]) get('one').dispatchEvent(new MouseEvent('mousemove', { clientX }));
  expect(fn.mock.calls.map(([event]) => event.clientX)).toEqual([1, 2, 1]);
});

test('purgeElement removes the listeners of an element, optionally with its descendants or for one event only', () => {
  const { Event: events } = vanto.utils;
  const fn = (): void => {};
  const count = (): (number | undefined)[] => ['box', 'one', 'two'].map((id) => events.getListeners(get(id))?.length);
  for (const id of ['box', 'one', 'two']) for (const name of ['click', 'keyup']) events.addListener(id, name, { fn });
  // Without a callback, the click listener is removed although the result is false: the count for
  // the first input falls from 2 to 1.
  expect(events.removeListener('one', 'click')).toBe(false);
  expect(count()).toEqual([2, 1, 2]);
  events.purgeElement('box');
  expect(count()).toEqual([undefined, 1, 2]);
  // The first input has only its keyup listener left and stays at 1, while the second falls from 2
  // to 1.
  events.purgeElement('box', true, 'click');
  expect(count()).toEqual([undefined, 1, 1]);
  events.purgeElement('missing', true);
  events.purgeElement(window, true);
  expect(count()).toEqual([undefined, 1, 1]);
  events.purgeElement('box', true);
  expect(count()).toEqual([undefined, undefined, undefined]);
});

test('unload listeners are called once, even if the browser raises both "pagehide" and "unload"', () => {
  const { Event: events } = vanto.utils;
  const added = vi.spyOn(window, 'addEventListener');
  const called: string[] = [];
  // The record is kept in a variable because the first listener has to pass the same function to
  // remove it.
  const last = { fn: () => void called.push('last'), scope: window };
  events.addListener(window, 'unload', {
    fn: () => {
      called.push('first');
      events.removeListener(window, 'unload', last);
    },
  });
  events.addListener(window, 'unload', {
    fn: () => {
      called.push('second');
      events.reset();
    },
  });
  events.addListener(window, 'unload', last);
  events.addListener(window, 'unload', { fn: () => void called.push('third') });
  // Four listeners share a single pair of browser registrations.
  expect(added.mock.calls.map(([name]) => name)).toEqual(['pagehide', 'unload']);
  expect(events.getListeners(window, 'unload')?.length).toBe(4);
  // A persisted page may be shown again from the browser's cache, so this doesn't count as
  // unloading.
  window.dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
  expect(called).toEqual([]);
  window.dispatchEvent(new PageTransitionEvent('pagehide'));
  window.dispatchEvent(new Event('unload'));
  // The listener removed during the run is skipped, whereas the third is still called after the
  // reset.
  expect(called).toEqual(['first', 'second', 'third']);
  expect(events.getListeners(window, 'unload')).toBeNull();
  expect(takeErrors()).toEqual([]);
});
