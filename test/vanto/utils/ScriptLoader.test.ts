/*
 * Loads real scripts from the test server with `vanto.utils.ScriptLoader`. `makeAddress` puts the
 * script's body, delay and status into the address, and each script that runs adds its name to
 * `ran`, so the tests can compare the order of execution with the moment of each callback.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework } from '#test/framework';

const ran: string[] = [];

function makeAddress(name: string, delay = 0, status = 200): string {
  const query = new URLSearchParams({
    body: `ran.push('${name}')`,
    type: 'text/javascript',
    delay: String(delay),
    status: String(status),
  });
  return `/server/${name}.js?${query}`;
}

beforeAll(async () => {
  // Loaded scripts run in the global scope and cannot see a constant of this module.
  Object.assign(globalThis, { ran });
  await startFramework();
  await load('vanto.utils.ScriptLoader');
});

test('scripts run once and in order, and the callback waits for those that are already loading', async () => {
  const loader = vanto.utils.ScriptLoader;
  const [slow, fast] = [makeAddress('slow', 200), makeAddress('fast')];
  const calls: string[] = [];
  const note = (name: string) => () => void calls.push(`${name} ${ran}`);
  loader.load([slow, fast, slow], note('both'));
  loader.load(slow, note('slow'));
  // `slow` is delayed by 200 milliseconds but still runs before `fast`. Its own callback comes
  // first, since `both` also waits for `fast`.
  await vi.waitFor(() => expect(calls).toEqual(['slow slow', 'both slow,fast']));
  loader.load([fast, slow], note('again'));
  // Both scripts have already run, so the callback is called at once, without waiting.
  expect(calls.at(-1)).toBe('again slow,fast');
  expect(document.querySelectorAll(`script[src="${slow}"]`).length).toBe(1);
});

test('if a script fails to load, the callback is not called, and the script can be requested again', async () => {
  const loader = vanto.utils.ScriptLoader;
  const broken = makeAddress('missingScript', 0, 404);
  const callback = vi.fn();
  for (const times of [1, 2]) {
    loader.load([broken], callback);
    await vi.waitFor(async () => {
      const requests = await (await fetch('/server/received?about=missingScript')).json();
      // The count of 2 in the second round proves that the failed address was requested again and
      // not taken as loaded.
      expect(requests.length).toBe(times);
      expect(document.querySelector(`script[src="${broken}"]`)).toBeNull();
    });
  }
  expect(callback).not.toHaveBeenCalled();
});
