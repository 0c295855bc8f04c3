/*
 * Checks the central dispatcher that receives events for the whole page and passes them to
 * callbacks registered by id. An element is tied to a callback by a mark holding that id, and a
 * dispatch walks from the event's target outwards through the marked elements. Tests register
 * recording callbacks, fire events on the markup built before each test, and compare the order
 * collected in `called`. The dispatcher is one shared object, so it is reset after each test.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

type Delegate = typeof vanto.utils.Delegate;
let delegate: Delegate;
let called: string[];

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Delegate');
  delegate = vanto.utils.Delegate;
});
beforeEach(() => {
  called = [];
  // New markup also drops the marks of the previous test. `field` lies inside both `inner` and
  // `outer`, while `free` lies outside them.
  document.body.innerHTML = '<div id="outer"><p><span id="inner"><input id="field"></span></p></div><input id="free">';
});
afterEach(() => delegate.reset());

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;

/**
 * Marks an element with a delegate id, and returns the id. Its callback records the type of each event, the element's
 * id and the id of the event's `delegateTarget`.
 */
function addRecordingListener(id: string, callback: (event: vanto.DomEvent) => unknown = () => {}): string {
  const fn = (event: vanto.DomEvent): unknown => {
    // Recording comes before the callback, so a callback that throws still leaves an entry.
    called.push(`${event.type} ${id} ${event.delegateTarget?.id}`);
    // The result is passed on because false stops the dispatch.
    return callback(event);
  };
  const delegateId = delegate.add({ fn });
  delegate.addExpando(get(id), delegateId);
  return delegateId;
}

test('calls the callbacks of the marked elements from the target outwards', () => {
  addRecordingListener('outer');
  addRecordingListener('inner');
  // The field itself carries no mark, so the nearest marked ancestor is called first.
  for (const name of ['click', 'keydown', 'change']) get('field').dispatchEvent(new Event(name, { bubbles: true }));
  expect(called).toEqual(
    ['click', 'keydown', 'change'].flatMap((name) => [`${name} inner inner`, `${name} outer outer`]),
  );
  get('free').click();
  // Still the six entries of the three events above, as `free` has no marked ancestor.
  expect(called.length).toBe(6);
});

test('stops after a callback that returns false or stops the propagation, but not after an exception', () => {
  addRecordingListener('outer');
  const inner = addRecordingListener('inner', () => false);
  get('field').click();
  delegate.remove(inner);
  addRecordingListener('inner', (event) => event.stopPropagation());
  get('field').click();
  // Marking `inner` again replaces its mark, so the previous listener is no longer called even
  // though its id was not removed.
  addRecordingListener('inner', () => {
    throw new Error('broken');
  });
  get('field').click();
  // `outer` is reached once, by the click whose inner callback throws.
  expect(called).toEqual(['click inner inner', 'click inner inner', 'click inner inner', 'click outer outer']);
  expect(takeErrors()).toEqual(['Error caught in callback for event click']);
});

test('during a dispatch, the callback of a removed id is not called, and the id is not reused', () => {
  const outer = addRecordingListener('outer');
  let fresh = '';
  addRecordingListener('inner', (event) => {
    // The focus event fired below runs this callback again; returning here keeps the nested run
    // from removing ids or firing more events.
    if (event.type !== 'click') return;
    delegate.remove(outer);
    // Dispatch a second event while the first one is still being dispatched.
    get('field').dispatchEvent(new FocusEvent('focus'));
    // The outer element still carries the removed id. If the id were given out again now, the
    // click would go on to this new callback.
    fresh = delegate.add({ fn: () => called.push('never') });
  });
  get('field').click();
  expect(called).toEqual(['click inner inner', 'focus inner inner']);
  // The end of the nested focus dispatch must not release the id either, as the click is still
  // under way.
  expect(fresh).not.toBe(outer);
});

test('finds the marked elements even if the markup has changed since the last event', () => {
  addRecordingListener('inner');
  get('field').click();
  // The first click has already passed through `outer` without a mark. A path remembered from it
  // would miss the new one.
  addRecordingListener('outer');
  get('field').click();
  // The clone keeps the mark of `inner`, so a click on it calls the same callback, with the clone
  // as `delegateTarget`.
  const copy = get('inner').cloneNode(true) as HTMLElement;
  copy.id = 'copy';
  document.body.append(copy);
  copy.click();
  expect(called).toEqual(['click inner inner', 'click inner inner', 'click outer outer', 'click inner copy']);
});

test('an event created by the framework is dispatched like one of the browser, and then disposed', () => {
  const early = vanto.DomEvent.getFakeEvent('tap', get('field'));
  delegate.delegate(early);
  // No callback has been registered yet, but the event is disposed all the same, which clears its
  // target.
  expect(early.target).toBeNull();
  addRecordingListener('inner');
  const tap = vanto.DomEvent.getFakeEvent('tap', get('field'));
  delegate.delegate(tap);
  expect([called, tap.target]).toEqual([['tap inner inner'], null]);
});

test('getFocus returns the focused element, and focus changes of marked elements raise events', () => {
  const raised: unknown[] = [];
  const note = (event: { name: string }): void => {
    const { focusedElement, blurredElement } = event as unknown as Record<string, HTMLElement | undefined>;
    raised.push([event.name, (focusedElement ?? blurredElement)?.id]);
  };
  delegate.$on({ '*': note, scope: raised });
  addRecordingListener('inner');
  // A focus event made by hand does not move the browser's focus, so `getFocus` has to follow the
  // events it receives.
  get('field').dispatchEvent(new FocusEvent('focus'));
  expect(delegate.getFocus()).toBe(get('field'));
  get('field').dispatchEvent(new FocusEvent('blur'));
  get('free').dispatchEvent(new FocusEvent('focus'));
  // `free` is not marked, so it becomes the focused element without raising an event.
  expect(delegate.getFocus()).toBe(get('free'));
  expect(raised).toEqual([
    ['elementFocused', 'field'],
    ['elementBlurred', 'field'],
  ]);
  // Removes the listener on all events, so that later tests do not add to `raised`.
  delegate.$unregisterListeners();
});

test('events that are not delegated reach their callback through a handler attribute', () => {
  const id = delegate.add({ fn: (event: vanto.DomEvent) => called.push(`${event.type} ${event.target.id}`) });
  const names = ['scroll', 'mouseenter', 'mouseleave'];
  const handlers = names.map((name) => delegate.getFallbackMarkup(name, id, false)).join('');
  // This replaces the element, so it has to be looked up again below.
  get('outer').outerHTML = `<div id="outer"${handlers}><p id="child"></p></div>`;
  // `from` is the element that gets the event and `to` is its `relatedTarget`. For a mouseover,
  // the related element is the one the pointer comes from.
  const move = (type: string, from: string, to: string): unknown =>
    get(from).dispatchEvent(new MouseEvent(type, { bubbles: true, relatedTarget: get(to) }));
  get('outer').dispatchEvent(new Event('scroll'));
  move('mouseover', 'child', 'free');
  // Moves between the element and its own child are neither entering nor leaving, so this line and
  // the next one add nothing.
  move('mouseover', 'child', 'outer');
  move('mouseout', 'outer', 'child');
  move('mouseout', 'child', 'free');
  expect(called).toEqual(['scroll outer', 'mouseenter outer', 'mouseleave outer']);
  expect(names.some((name) => delegate.isDelegated(name))).toBe(false);
  expect(['tap', 'click', 'keyup', 'transitionend'].every((name) => delegate.isDelegated(name))).toBe(true);
  expect([delegate.delegatedGestures.pinchmove, delegate.supportedEvents.scroll]).toEqual(['vanto.touch.Pinch', true]);
});

test('all listeners are removed when the page is unloaded, and added again with the next callback', () => {
  // Spying on the prototype catches listeners on all targets, and has to start before the first
  // callback is added.
  const add = vi.spyOn(EventTarget.prototype, 'addEventListener');
  const remove = vi.spyOn(EventTarget.prototype, 'removeEventListener');
  const first = addRecordingListener('inner');
  expect(delegate.getMarkup(first)).toBe(`vtdelegate='${first}'`);
  window.dispatchEvent(new PageTransitionEvent('pagehide'));
  expect(add.mock.calls.length).toBeGreaterThan(20);
  // More removals than additions are fine, since removing a listener that is not there has no
  // effect.
  expect(remove.mock.calls.length).toBeGreaterThanOrEqual(add.mock.calls.length);
  get('field').click();
  // After the page was hidden, the click reaches no callback, and the window no longer counts as
  // used.
  expect([called, vanto.utils.VantoWindow.isWindowUsed()]).toEqual([[], false]);
  addRecordingListener('inner');
  get('field').click();
  expect(called).toEqual(['click inner inner']);
  delegate.reset();
  // The reset has dropped the id, so a direct call with it logs one error instead of throwing.
  delegate.directCall(new Event('scroll'), first, false);
  expect(takeErrors().length).toBe(1);
  // The spies sit on a prototype shared by the whole page and would otherwise stay in place.
  vi.restoreAllMocks();
});
