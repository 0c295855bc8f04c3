import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Path');
});

/** What the call throws. */
function thrown(call: () => unknown): unknown {
  try {
    return ['no error', call()];
  } catch (error) {
    return error;
  }
}

test('reads paths', () => {
  const cases: [string, (string | number)[]][] = [
    ['a.b[0]', ['a', 'b', 0]],
    ['a["b.c"].d', ['a', 'b.c', 'd']],
    ["a['it\\'s'][\"x\\y\"]", ['a', "it's", 'x\\y']],
    ['$a["b\\\\"]', ['$a', 'b\\\\']],
  ];
  for (const [path, segments] of cases) expect(vanto.utils.Path.parse(path)).toEqual(segments);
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

test('follows a path', () => {
  const { Path } = vanto.utils;
  expect(Path.resolve('a.b.c', { a: { b: { c: 0 } } })).toBe(0);
  expect(Path.resolve(['a', 1], { a: [1, 2] })).toBe(2);
  const failure = { error: Path.RESOLVE_FAIL, args: [['a', 'b', 'c']] };
  expect(thrown(() => Path.resolve('a.b.c', { a: { b: 0 } }))).toEqual({ ...failure, object: 0 });
  expect(thrown(() => Path.resolve('a.b.c', null))).toEqual({ ...failure, object: null });
});

test('stores a value with the containers on the way', () => {
  const { Path } = vanto.utils;
  const root = { list: [1], kept: { x: 1 } };
  Path.setValue(root, 'a[1].b', 1);
  Path.setValue(root, 'list.name', 'now a record');
  Path.setValue(root, 'kept.y', 2);
  Path.setValue(root, ['__proto__', 'polluted'], 1);
  Path.setValue(root, [0], 'never');
  Path.setValue([], 'a', 'never');
  expect(root).toEqual({ a: [undefined, { b: 1 }], list: { name: 'now a record' }, kept: { x: 1, y: 2 } });
  expect({}).not.toHaveProperty('polluted');
});

test('describes where a path ends', () => {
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
