/*
 * Checks how the use of the window is counted, which events follow from the count, and how ids are
 * given out again. One listener, registered for all tests, writes the name of each window event to
 * a shared list. That list is emptied before each test, but the usage count carries over from one
 * test to the next.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

const raised: string[] = [];

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.VantoWindow', 'vanto.utils.IdManager');
  vanto.utils.VantoWindow.$on({ '*': (event: { name: string }) => raised.push(event.name), scope: raised });
});
// The array is emptied in place, because the listener holds a reference to this same array.
beforeEach(() => void raised.splice(0));

test('events are raised when the first user attaches to the window and when the last one detaches', () => {
  const { VantoWindow, Event: events } = vanto.utils;
  VantoWindow.attachWindow();
  VantoWindow.attachWindow();
  VantoWindow.detachWindow();
  expect([raised, VantoWindow.isWindowUsed()]).toEqual([['attachWindow'], true]);
  events.addListener(document, 'click', { fn: () => {} });
  VantoWindow.detachWindow();
  expect([raised, VantoWindow.isWindowUsed()]).toEqual([['attachWindow', 'detachWindow'], false]);
  // The click listener was never removed by hand; it is gone because the last user detached.
  expect([events.getListeners(document), events.getListeners(window)]).toEqual([null, null]);
  expect(takeErrors()).toEqual([]);
  // One detach too many brings the count to -1. The event is still raised, as the third entry, and
  // an error reports the number.
  VantoWindow.detachWindow();
  expect(raised.length).toBe(3);
  expect(takeErrors()).toEqual([VantoWindow.NEGATIVE_WINDOW_USAGES.replace('%1', '-1')]);
});

test('unloading or replacing the window notifies its users, and logs an error if one of them stays attached', () => {
  const { VantoWindow } = vanto.utils;
  const user = { leave: () => VantoWindow.detachWindow() };
  // Three users attach but only two leave during the unloading, so the error reports one that
  // remains.
  for (let users = 0; users < 3; users++) VantoWindow.attachWindow();
  for (let users = 0; users < 2; users++) VantoWindow.$onOnce({ unloadWindow: { fn: 'leave', scope: { ...user } } });
  window.dispatchEvent(new PageTransitionEvent('pagehide'));
  // The page sends both `pagehide` and `unload`, yet the users are notified only once.
  window.dispatchEvent(new Event('unload'));
  expect(raised).toEqual(['attachWindow', 'unloadWindow', 'detachWindow']);
  expect(takeErrors()).toEqual([VantoWindow.WINDOW_STILL_USED_AFTER_UNLOAD.replace('%1', '1')]);

  VantoWindow.attachWindow();
  VantoWindow.$onOnce({ unloadWindow: { fn: 'leave', scope: user } });
  const page = Vanto.$window;
  VantoWindow.setWindow(page);
  // Setting the window that is already in use raises nothing: the three events from above and the
  // new attachment make four.
  expect(raised.length).toBe(4);
  // An object that inherits from the window works like it but is not identical, so it counts as a
  // replacement.
  VantoWindow.setWindow(Object.create(page));
  Vanto.$window = page;
  expect(raised.slice(3)).toEqual(['attachWindow', 'unloadWindow', 'detachWindow']);
});

test('IdManager reuses released ids', () => {
  const ids = new vanto.utils.IdManager('d');
  expect([ids.getId(), ids.getId()]).toEqual(['d0', 'd1']);
  // Releasing "d1" twice makes it available only once, and the empty values are ignored. After
  // "d1" and "d0" the next id is therefore a new one, "d2".
  for (const id of ['d1', 'd0', 'd1', '', null]) ids.releaseId(id);
  expect([ids.getId(), ids.getId(), ids.getId()]).toEqual(['d1', 'd0', 'd2']);
  const numbers = new vanto.utils.IdManager();
  // Eleven calls use up "0" to "10", so "11" is the first new id once "9" and "10" have been
  // reused.
  for (let count = 0; count < 11; count++) numbers.getId();
  for (const id of ['10', '9']) numbers.releaseId(id);
  expect([numbers.getId(), numbers.getId(), numbers.getId()]).toEqual(['9', '10', '11']);
});
