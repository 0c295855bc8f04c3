/*
 * Checks how HashManager turns the hash of the page address into a record and back, replaces
 * separators and notifies callbacks. The tests share the one real address, so before each of them
 * the separators are set again and the hash is emptied. Browsers report a changed hash later,
 * which is why tests with callbacks wait for nextChange.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

let manager: typeof vanto.utils.HashManager;

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.HashManager');
  manager = vanto.utils.HashManager;
});
const nextChange = (): Promise<unknown> =>
  new Promise((resolve) => addEventListener('hashchange', resolve, { once: true }));

beforeEach(async () => {
  manager.setSeparators([',', '&']);
  // An empty hash would not change, so no event would come and the wait below would never end.
  if (manager.getHashString() === '') return;
  manager.setHash('');
  await nextChange();
});

// A part without an equals sign is named after its position, counted from 0: c is the third part
// and becomes param2. An encoded equals sign still separates name and value if there is no plain
// one, and an invalid escape such as '100%' stays as it is.
test.each([
  ['', {}],
  ['a=1,b=x%20y', { a: '1', b: 'x y' }],
  ['a=1&b=2,c', { a: '1', b: '2', param2: 'c' }],
  ['next=%2Ftrips%3Fid%3D7', { next: '/trips?id=7' }],
  ['a%3D1', { a: '1' }],
  ['a=100%,b=2', { a: '100%', b: '2' }],
  ['a=b=c', { param0: 'a' }],
])('getHashObject parses the hash "%s"', (text, hash) => {
  manager.setHash(text);
  expect(manager.getHashString()).toBe(text);
  expect(manager.getHashObject()).toEqual(hash);
});

test('getHashObject returns the record that was passed to setHash', () => {
  const hash = { from: 'São Paulo & Rio', url: 'a=b,c#d', 'a b': '' };
  manager.setHash(hash);
  expect(manager.getHashObject()).toEqual(hash);
  const entries = history.length;
  manager.setHash(hash);
  // Setting an equal record again must not add an entry to the browser history.
  expect(history.length).toBe(entries);
});

test('setHash logs an error for values that getHashObject could not return unchanged', () => {
  manager.setHash({ a: '1' });
  manager.setHash({ a: 1 as never });
  expect(takeErrors()).toEqual([manager.INVALID_HASHOBJECT_TYPE.replace('%1', 'a')]);
  // URL encoding leaves letters unchanged, so with 'x' as separator 'taxi' would be split when
  // read back.
  manager.addSeparators('x');
  manager.setHash({ b: 'taxi' });
  manager.setHash({ taxi: 'b' });
  expect(takeErrors().map((message) => message.slice(0, 31))).toEqual([
    "Invalid hash object: value 'tax",
    "Invalid hash object: key 'taxi'",
  ]);
  // The refused records left the hash alone, whereas the invalid argument below empties it.
  expect(manager.getHashString()).toBe('a=1');
  manager.setHash(5 as never);
  expect(takeErrors()).toEqual([manager.INVALID_SETHASH_ARGUMENT]);
  expect(manager.getHashString()).toBe('');
});

test('new separators replace the old ones in the current hash', () => {
  manager.setHash('a=1,b=2');
  manager.setSeparators([]);
  manager.setSeparators('=');
  // The equals sign is refused because it already separates names from values.
  expect(takeErrors()).toEqual(['Expression = cannot be used as separator.']);
  expect(manager.getHashString()).toBe('a=1,b=2');
  manager.setSeparators(';');
  expect(manager.getHashString()).toBe('a=1;b=2');
});

test('callbacks are called for each change, and the window is released with the last callback', async () => {
  const [one, two] = [vi.fn(), vi.fn()].map((fn) => ({ fn, scope: window }));
  manager.addCallback(one);
  manager.addCallback(two);
  manager.setHash({ page: 'trips' });
  await nextChange();
  expect(one.fn.mock.calls).toEqual([[{ page: 'trips' }, undefined]]);
  manager.removeCallback(one);
  manager.setHash('');
  await nextChange();
  // The removed callback stays at one call, while the other has heard both changes.
  expect([one.fn.mock.calls.length, two.fn.mock.calls.length]).toEqual([1, 2]);
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(true);
  manager.removeCallback(two);
  expect(vanto.utils.VantoWindow.isWindowUsed()).toBe(false);
  expect(vanto.utils.Event.getListeners(window, 'hashchange')).toBeNull();
});
