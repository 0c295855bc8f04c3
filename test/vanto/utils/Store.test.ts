/*
 * Follows four items through a store: they are added, searched, visited, partly removed, and
 * finally disposed together with the store. Each item writes its size to a list when it is
 * disposed, which shows what the store did with it.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

interface Item {
  size: number;
  $dispose(): void;
}

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Store');
});

test('a store finds and removes items, and disposes those that are left when it is disposed', () => {
  const disposed: number[] = [];
  // Two items share the size 2, so that the first match can be told from all matches.
  const items = [1, 2, 2, 3].map((size): Item => ({ size, $dispose: () => disposed.push(size) }));
  const store = new vanto.utils.Store();
  const isTwo = (item: Item): boolean => item.size === 2;
  expect([store.getSize(), store.getMatch(isTwo), store.getMatch(isTwo, true)]).toEqual([0, null, []]);

  for (const item of items) store.add(item);
  expect(store.getMatch({ fn: 'isTwo', scope: { isTwo } })).toBe(items[1]);
  const visited: number[] = [];
  store.foreach((item: Item) => visited.push(item.size), isTwo);
  expect(visited).toEqual([2, 2]);

  expect(store.removeMatch(isTwo, true)).toEqual([items[1], items[2]]);
  expect([store.getSize(), store.removeMatch(isTwo), store.remove(items[1])]).toEqual([2, null, false]);
  store.$dispose();
  // The removed items are missing here: taking an item out of the store does not dispose it.
  expect(disposed).toEqual([1, 3]);
});
