/*
 * Checks the list and object helpers on small literals, above all what they do with missing
 * elements, lists that change during a loop, and inherited properties.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());

test('remove deletes one matching element, and removeAt ignores positions that do not exist', () => {
  const list = ['a', 'b', 'a', 'c'];
  // Just the first 'a' goes, which leaves three elements, so position 3 below lies right behind
  // the end.
  expect(vanto.utils.Array.remove(list, 'a')).toBe(true);
  expect(vanto.utils.Array.remove(list, 'x')).toBe(false);
  expect(vanto.utils.Array.removeAt(list, -1)).toBe(false);
  expect(vanto.utils.Array.removeAt(list, 3)).toBe(false);
  expect(list).toEqual(['b', 'a', 'c']);
});

test('forEach visits the original elements, even if its callback changes the list', () => {
  const list = [1, 2, 3];
  const visited: unknown[] = [];
  const scope = {};
  vanto.utils.Array.forEach(
    list,
    function (this: unknown, element, position, whole) {
      visited.push(element, position, whole === list, this === scope);
      // After this removal the list is 2, 3, 9. A loop over the live list would find 3 at position
      // 1 and skip 2.
      vanto.utils.Array.remove(list, element);
      list.push(9);
    },
    scope,
  );
  expect(visited).toEqual([1, 0, true, true, 2, 1, true, true, 3, 2, true, true]);
  expect(vanto.utils.Array.filter([1, 2, 3, 4], (element) => element % 2)).toEqual([1, 3]);
});

test('keys, extractValuesFromMap and isEmpty ignore inherited properties', () => {
  const record = Object.assign(Object.create({ inherited: 0 }), { b: 1, a: 2 });
  expect(vanto.utils.Object.keys(record)).toEqual(['b', 'a']);
  expect(vanto.utils.Array.extractValuesFromMap(record)).toEqual([1, 2]);
  // A string gives no keys, unlike the built-in `Object.keys`, which would list its character
  // positions.
  expect(vanto.utils.Object.keys('text')).toEqual([]);
  expect(vanto.utils.Object.isEmpty(Object.create({ inherited: 0 }))).toBe(true);
});
