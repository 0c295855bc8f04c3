/*
 * Checks how callback records are turned into calls: which arguments arrive in which order, which
 * scope applies, and what happens when there is no function to call. The functions under test
 * return or collect their arguments, so the expected lists show the calls directly.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Callback', 'vanto.utils.Function');
});

test('a callback receives the result and its own arguments in the configured order', () => {
  const fn = (...args: unknown[]): unknown => args;
  // A list in `args` arrives as one argument unless `apply` spreads it. The result 'r' is inserted
  // at `resIndex`, by default in front; an index beyond the end puts it last, and -1 leaves it
  // out.
  const cases: [object, unknown[]][] = [
    [{}, ['r', undefined]],
    [{ args: 'x' }, ['r', 'x']],
    [{ args: [1, 2] }, ['r', [1, 2]]],
    [{ args: [1, 2], apply: true }, ['r', 1, 2]],
    [{ args: [1, 2], apply: true, resIndex: 1 }, [1, 'r', 2]],
    [{ args: 'x', apply: true }, ['r', 'x']],
    [{ args: 'x', resIndex: 9 }, ['x', 'r']],
    [{ args: 'x', resIndex: -1 }, ['x']],
  ];
  for (const [record, expected] of cases) {
    const callback = new vanto.utils.Callback({ fn, ...record });
    expect(callback.call('r')).toEqual(expected);
    // `apply` makes the same call but drops the return value.
    expect(callback.apply('r')).toBeUndefined();
  }
});

test('a callback object can refer to a method by name, and is accepted like a callback record', () => {
  const scope = {
    value: 1,
    add: function (this: { value: number }, more: number) {
      return this.value + more;
    },
  };
  const callback = new vanto.utils.Callback({ fn: 'add', scope });
  // The method runs on the callback's own scope, not on the log object it is called through: 1 + 2
  // is 3.
  expect(vanto.core.Log.$callback(callback, 2)).toBe(3);
  expect(new vanto.utils.Callback(callback).call(3)).toBe(4);
  expect(vanto.utils.Type.isCallback(callback)).toBe(true);
});

test('calling an invalid or disposed callback only logs an error', () => {
  const missing = new vanto.utils.Callback({ fn: 'missing', scope: {}, resIndex: -1 });
  const disposed = new vanto.utils.Callback(() => 1);
  disposed.$dispose();
  // Neither call throws, and each accounts for one logged message.
  expect([missing.call(1), disposed.call(1)]).toEqual([undefined, undefined]);
  expect(takeErrors()).toEqual([missing.INVALID_CALLBACK, missing.INVALID_CALLBACK]);
});

test('bind and wrapObjectFn bind functions to a scope, and bindCallback passes the arguments as a list', () => {
  const source = {
    name: 'a',
    tell: function (this: { name: string }, ...args: unknown[]) {
      return [this.name, ...args];
    },
  };
  const { Function: functions } = vanto.utils;
  // Arguments given to `bind` come before those of the later call.
  expect(functions.bind(source.tell, { name: 'b' }, 1)(2)).toEqual(['b', 1, 2]);
  const target = {} as { $tell(value: number): unknown };
  functions.wrapObjectFn(source, target, ['tell'], '$');
  // The copy carries the prefix in its name but still runs on `source`, hence 'a'.
  expect(target.$tell(1)).toEqual(['a', 1]);
  const heard: unknown[] = [];
  // The arguments of the call are packed into one list, and the configured `args` follow it. The
  // number that `push` returns is not passed on.
  const bound = functions.bindCallback({ fn: (...args: unknown[]) => heard.push(...args), args: 'x' });
  expect(bound(1, 2)).toBeUndefined();
  expect(heard).toEqual([[1, 2], 'x']);
});
