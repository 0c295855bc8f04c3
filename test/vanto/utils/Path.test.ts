/*
 * Tests `vanto.utils.Path`, which addresses a value inside nested records and lists by text such
 * as `a.b[0]` or by an array of keys. `parse` turns the text into that array, and `resolve`,
 * `setValue` and `describe` walk along it. They differ when the path does not fit the data:
 * `resolve` throws, `setValue` can create or replace containers, and `describe` returns null or
 * undefined.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Path');
});

/** Returns the error that a function throws. If it throws none, returns "no error" and the function's result. */
function thrown(call: () => unknown): unknown {
  try {
    return ['no error', call()];
  } catch (error) {
    return error;
  }
}

test('parse splits a path into its keys, and throws an error if the syntax is wrong', () => {
  // The backslash before an escaped quote is removed, while other backslashes stay: `x\y` keeps
  // its one and `b\\` both.
  const cases: [string, (string | number)[]][] = [
    ['a.b[0]', ['a', 'b', 0]],
    ['a["b.c"].d', ['a', 'b.c', 'd']],
    ["a['it\\'s'][\"x\\y\"]", ['a', "it's", 'x\\y']],
    ['$a["b\\\\"]', ['$a', 'b\\\\']],
  ];
  for (const [path, segments] of cases) expect(vanto.utils.Path.parse(path)).toEqual(segments);
  // Each value is the rest that could not be parsed: in `a.1b` the key `a` is read and `.1b`
  // remains. If the very first key fails, the rest starts with an added dot.
  const wrong = {
    '[0]': '.[0]',
    '': '.',
    'a..b': '..b',
    'a[b]': '[b]',
    'a.1b': '.1b',
    'a .b': ' .b',
    'a["]"]': '["]"]',
    'a["]': '["]',
  };
  for (const [path, rest] of Object.entries(wrong)) {
    expect(thrown(() => vanto.utils.Path.parse(path))).toEqual({
      error: vanto.utils.Path.WRONG_PATH_SYNTAX,
      args: [rest],
    });
  }
  expect(vanto.utils.Path.pathArrayToString(['a', 0, 'b"c'])).toBe('a["0"]["b\\"c"]');
});

test('resolve returns the value at a path, and throws an error if the path does not exist', () => {
  const { Path } = vanto.utils;
  expect(Path.resolve('a.b.c', { a: { b: { c: 0 } } })).toBe(0);
  expect(Path.resolve(['a', 1], { a: [1, 2] })).toBe(2);
  const failure = { error: Path.RESOLVE_FAIL, args: [['a', 'b', 'c']] };
  // `object` is the value at which the walk stopped, here the 0 stored in `b`.
  expect(thrown(() => Path.resolve('a.b.c', { a: { b: 0 } }))).toEqual({ ...failure, object: 0 });
  expect(thrown(() => Path.resolve('a.b.c', null))).toEqual({ ...failure, object: null });
});

test('setValue creates the missing records and lists of a path', () => {
  const { Path } = vanto.utils;
  const root = { list: [1], kept: { x: 1 } };
  // The number after `a` makes it a list, with index 0 left empty; the text key `name` turns the
  // existing list into a record. A key that does not suit the root itself, such as an index on a
  // record, changes nothing.
  Path.setValue(root, 'a[1].b', 1);
  Path.setValue(root, 'list.name', 'now a record');
  Path.setValue(root, 'kept.y', 2);
  Path.setValue(root, ['__proto__', 'polluted'], 1);
  Path.setValue(root, [0], 'never');
  Path.setValue([], 'a', 'never');
  expect(root).toEqual({ a: [undefined, { b: 1 }], list: { name: 'now a record' }, kept: { x: 1, y: 2 } });
  expect({}).not.toHaveProperty('polluted');
});

test('describe returns the container, the property and the value at the end of a path', () => {
  const { Path } = vanto.utils;
  const root = { a: { b: null, list: [1] } };
  expect(Path.describe(root, 'a.b')).toEqual({ container: root.a, property: 'b', value: null });
  expect(Path.describe(root, 'a.list[4]')).toEqual({ container: [1], property: 4, value: undefined });
  expect([Path.describe(root, 'a.missing'), Path.describe(root, 'a[0]'), Path.describe(null, 'a')]).toEqual([
    null,
    null,
    undefined,
  ]);
});
