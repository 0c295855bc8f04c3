/*
 * Schedules callbacks with `vanto.core.Timer` and checks when they run, with which arguments, and
 * what happens when they are cancelled or throw. The helper `run` adds a callback and resolves 30
 * ms later, whether or not the callback succeeded. The tests share one `Timer`, and some set its
 * counter `_cbCount` to force certain ids.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';

beforeAll(() => startFramework());

function run(callback: Parameters<typeof vanto.core.Timer.addCallback>[0]): Promise<void> {
  return new Promise((resolve) => {
    vanto.core.Timer.addCallback(callback);
    setTimeout(resolve, 30);
  });
}

test('a callback runs once, asynchronously, with its scope and a single argument', async () => {
  const calls: unknown[][] = [];
  const scope = {
    recordCall(this: unknown, ...args: unknown[]) {
      calls.push([this, ...args]);
    },
  };
  // A negative delay still means a later call. The array arrives as one argument instead of being
  // spread, and omitted `args` arrive as null.
  const done = run({ fn: scope.recordCall, scope, delay: -5, args: [1, 2] });
  vanto.core.Timer.addCallback({ fn: scope.recordCall, scope });
  expect(calls).toEqual([]);
  await done;
  expect(calls).toEqual([
    [scope, [1, 2]],
    [scope, null],
  ]);
});

test('a cancelled callback does not run, and an outdated id does not cancel another callback', async () => {
  const { Timer } = vanto.core;
  const fn = vi.fn();
  const cancelled = Timer.addCallback({ fn, scope: {} });
  Timer.cancelCallback(cancelled);
  // Cancelling twice must not lower the number of callbacks a second time.
  Timer.cancelCallback(cancelled);
  expect(Timer._numberOfCallbacks).toBe(0);

  const old = Timer.addCallback({ fn: () => {}, scope: {} });
  await run({ fn: () => {}, scope: {} });
  // The counter is the part of an id before the dash. If that is 5, the counter goes back to 4 and
  // the next callback gets 5 again, yet the old id must not cancel it.
  Timer._cbCount = Number(old.split('-')[0]) - 1;
  Timer.addCallback({ fn, scope: {}, args: 'same counter' });
  Timer.cancelCallback(old);
  await run({ fn: () => {}, scope: {} });
  expect(fn.mock.calls).toEqual([['same counter']]);
});

test('ids start again after the largest number, and skip those of pending callbacks', () => {
  const { Timer } = vanto.core;
  const ids = [];
  // Starting from 0 gives 1 and 2. Starting from the maximum gives 100001, then the count restarts
  // and passes over 1 and 2, which are still pending, to 3.
  for (const start of [0, Timer._MAX_COUNT]) {
    Timer._cbCount = start;
    for (let index = 0; index < 2; index++) {
      ids.push(Timer.addCallback({ fn: () => {}, scope: {}, delay: 1000 }).split('-')[0]);
    }
  }
  Timer.callbacksRemaining();
  expect(ids).toEqual(['1', '2', '100001', '3']);
  expect(Timer._numberOfCallbacks).toBe(0);
});

test('an exception in a callback is passed to its error handler, or logged if there is none', async () => {
  const failure = new Error('expected');
  const fail = () => {
    throw failure;
  };
  const onerror = vi.fn();
  await run({ fn: fail, scope: {}, onerror, args: 7 });
  expect(onerror).toHaveBeenCalledWith(failure, expect.objectContaining({ fn: fail, args: 7 }));

  // Makes the next three ids 41, 42 and 43, the numbers in the messages below.
  vanto.core.Timer._cbCount = 40;
  await run({ fn: fail, scope: {} });
  await run({ fn: fail, scope: {}, onerror: fail });
  await run({} as never);
  expect(takeErrors()).toEqual([
    'Uncaught exception in Timer callback (41)',
    'Uncaught exception in Timer callback error handler (42)',
    'Assert #74 failed in vanto.core.Timer',
    'Uncaught exception in Timer callback (43)',
  ]);
});
