/*
 * Writes and reads values through several stores on the browser's real `localStorage` and checks
 * the stored text and the change events. The `open` helper records every event of every store in
 * one list, so the order and the receivers can be compared at once. Storage and list are emptied
 * before each test, and the stores are disposed after it so that they don't react to later
 * changes.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { StorageConfiguration } from '#vanto/storage/StorageConfiguration';

let stores: vanto.storage.LocalStorage[] = [];
/** The change events of all stores, each as the name of the store, the key, the old value and the new value. */
let recordedChanges: object[] = [];

beforeAll(async () => {
  await startFramework();
  await load('vanto.storage.LocalStorage');
});
beforeEach(() => {
  localStorage.clear();
  recordedChanges = [];
});
afterEach(() => {
  for (const store of stores) store.$dispose();
  stores = [];
});

/**
 * The name identifies the store in the recorded events and defaults to its namespace, which is
 * undefined for a store without configuration.
 */
function open(configuration?: StorageConfiguration, name = configuration?.namespace): vanto.storage.LocalStorage {
  const store = new vanto.storage.LocalStorage(configuration);
  const recordChange = ({ key, oldValue, newValue }: Record<string, unknown>): unknown =>
    recordedChanges.push([name, key, oldValue, newValue]);
  // The store is also the scope of its own listener, so a test can remove the listener with
  // `$unregisterListeners(store)`.
  store.$on({ change: recordChange, scope: store });
  stores.push(store);
  return store;
}

test('values are restored unchanged except for their metadata, and all stores of the namespace raise a change event', () => {
  const store = open({ namespace: 'a' }, 'first');
  open({ namespace: 'a' }, 'second');
  open({ namespace: 'b' }, 'other');
  const plain = open();
  const trip = { from: new Date(1e12), 'vanto:listener': [], stops: ['"NCE"\n'] };
  // This is the expected result: the key starting with `vanto:` is metadata and isn't stored.
  const { 'vanto:listener': _, ...stored } = trip;
  store.setItem('trip', trip);
  // The namespace and `$` precede the key, so the plain store finds the value only under `a$trip`.
  expect([store.getItem('trip'), plain.getItem('a$trip'), plain.getItem('trip')]).toEqual([stored, stored, null]);
  // Dates are written as constructor calls, so the text isn't valid JSON but restores real dates.
  expect(localStorage.getItem('a$trip')).toBe('{"from":new Date(1000000000000),"stops":["\\"NCE\\"\\n"]}');
  store.setItem('trip', 1);
  store.removeItem('trip');
  // The key is already gone, so this second removal raises no event.
  store.removeItem('trip');
  const changes = [
    [null, stored],
    [stored, 1],
    [1, null],
  ];
  expect(recordedChanges).toEqual(
    changes.flatMap((change) => ['first', 'second'].map((name) => [name, 'trip', ...change])),
  );

  plain.setItem('mine', 1);
  recordedChanges = [];
  // Clearing ignores namespaces: it also removes the plain store's item, and so all four stores
  // are told, with null for the key.
  store.clear();
  expect(localStorage).toHaveLength(0);
  expect(recordedChanges).toEqual(['first', 'second', 'other', undefined].map((name) => [name, null, null, null]));
});

test('an invalid stored text causes an exception until it is removed', () => {
  const store = open();
  localStorage.setItem('bad', '{a');
  expect(() => store.getItem('bad')).toThrow();
  // Overwriting the invalid text fails as well, so it has to be removed first.
  expect(() => store.setItem('bad', 1)).toThrow();
  expect(store.getItemOrRemoveInvalid('bad')).toBeNull();
  store.setItem('bad', 1);
  expect(store.getItemOrRemoveInvalid('bad')).toBe(1);

  const endless: { self?: object } = {};
  endless.self = endless;
  // Neither a circular object nor NaN can be serialized, and the failed attempts leave the old
  // value in place.
  for (const value of [endless, Number.NaN]) expect(() => store.setItem('bad', value)).toThrow();
  expect(store.getItem('bad')).toBe(1);
});

test('reports changes made by other windows, even after a failed write', async () => {
  const store = open({ namespace: 'a' });
  expect(() => store.setItem('huge', 'x'.repeat(2e7))).toThrow(/quota/i);
  // A frame of the same origin shares the storage but counts as another window, so its writes
  // raise `storage` events here.
  const frame = document.createElement('iframe');
  document.body.append(frame);
  const other = (frame.contentWindow as Window).localStorage;
  const waitForStorageEvent = (): Promise<unknown> =>
    new Promise((resolve) => addEventListener('storage', resolve, { once: true }));
  for (const change of [
    () => other.setItem('a$x', '{"b":1}'),
    () => other.setItem('c', '1'),
    () => other.setItem('a$x', '{b'),
    () => other.clear(),
  ]) {
    // The listener must be added before the change, or the event could be missed.
    const event = waitForStorageEvent();
    change();
    await event;
  }
  frame.remove();
  // Such events carry the full key with its namespace. The change of `c` belongs to no namespace
  // and is ignored, and text that can't be parsed is reported as it is.
  expect(recordedChanges).toEqual([
    ['a', 'a$x', null, { b: 1 }],
    ['a', 'a$x', { b: 1 }, '{b'],
    ['a', null, null, null],
  ]);
});

test('a store without listeners does not parse the changes made by other windows', () => {
  const store = open();
  const parse = vi.spyOn(store.serializer, 'parse');
  store.$unregisterListeners(store);
  dispatchEvent(new StorageEvent('storage', { key: 'a', newValue: '1' }));
  expect(parse).not.toHaveBeenCalled();
});

test('reports an invalid configuration', () => {
  const store = open({ serializer: { serialize: () => '' }, namespace: 5 } as never);
  store.setItem('x', [1]);
  // Both invalid settings are reported and replaced by defaults: the built-in serializer and a key
  // without a prefix.
  expect(localStorage.getItem('x')).toBe('[1]');
  expect(() => new vanto.storage.HTML5Storage({}, 'noStorage' as never)).toThrow();
  expect(takeErrors()).toEqual([
    'Invalid serializer configuration. Make sure it implements vanto.utils.json.ISerializer',
    'Inavlid namespace configuration. Must be a string.',
    'noStorage not supported by the browser.',
  ]);
});
