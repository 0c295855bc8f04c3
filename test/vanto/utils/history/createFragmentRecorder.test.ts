/*
 * Checks the history when the browser has no `pushState`: each entry is then identified by an id
 * in the fragment of the address. The test adds and replaces entries, walks through them, and
 * finally creates a second history object that must find the current entry again.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  localStorage.removeItem('vt_history');
  document.title = 'Opening';
  // This must happen before the framework starts, so that it finds a browser without the method.
  Object.assign(window.history, { pushState: undefined });
  await startFramework();
  await load('vanto.utils.History');
});

test('if the browser cannot store states, the fragment identifies the history entries, even after a restart', async () => {
  const { History } = vanto.utils;
  const popStates: unknown[] = [];
  History.$on({
    onpopstate: ({ state }: { state?: unknown }) => popStates.push([state, document.title]),
    scope: popStates,
  });
  History.isBackwardCompatible = false;
  History.pushState({ page: 1 }, 'Search', 'search');
  History.pushState({ page: 2 }, 'Trips', 'trips');
  History.replaceState({ page: 3 }, 'Trip', 'trip');
  expect(location.hash).toMatch(/^#trip&_hid=\d{13}$/);
  expect([History.getState(), History.getUrl(), History.getTitle()]).toEqual([{ page: 3 }, 'trip', 'Trip']);

  for (const [index, steps] of [-1, -1, 2].entries()) {
    History.go(steps);
    // The browser moves through its history asynchronously, so each step waits for its event
    // before the next one begins.
    await vi.waitFor(() => expect(popStates).toHaveLength(index + 1));
  }
  expect(popStates).toEqual([
    [{ page: 1 }, 'Search'],
    [null, 'Opening'],
    [{ page: 3 }, 'Trip'],
  ]);

  History.$dispose();
  document.title = 'Other';
  // The class is reached through the prototype of the existing instance, since `History` itself is
  // an object and not a constructor.
  const { constructor: Restarted } = Object.getPrototypeOf(History) as { constructor: new () => vanto.utils.History };
  const restarted = new Restarted();
  expect([restarted.state, document.title, takeErrors()]).toEqual([{ page: 3 }, 'Trip', []]);
  restarted.$dispose();
});
