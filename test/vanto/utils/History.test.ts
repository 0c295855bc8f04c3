/*
 * Drives the `vanto.utils.History` object against the browser's own history and `localStorage`.
 * Each test calls `restart`, which stores a new object in the shared `history` variable and
 * collects the states of its `onpopstate` events in `receivedStates`; `move` then walks through
 * the entries and waits for the browser. Before each test the address, the stored record and the
 * collected states are reset, and afterwards the object is disposed of.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';

const start = location.pathname + location.search;
const key = 'vt_history';
let history: vanto.utils.History;
let receivedStates: unknown[] = [];

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.History');
  // The global name already holds an instance, which is disposed of so that it does not work
  // beside those that `restart` creates.
  vanto.utils.History.$dispose();
});
beforeEach(() => {
  window.history.replaceState(null, '', start);
  localStorage.removeItem(key);
  receivedStates = [];
});
afterEach(() => history.$dispose());

/** Creates a new `History` object, as if the application had been started again in this page. */
function restart(): vanto.utils.History {
  // The global is an instance and not a class, so the class is reached through its prototype.
  const { constructor: History } = Object.getPrototypeOf(vanto.utils.History) as { constructor: new () => never };
  history = new History();
  history.$on({ onpopstate: ({ state }: { state?: unknown }) => receivedStates.push(state), scope: history });
  return history;
}

function move(steps: number): Promise<unknown> {
  // The listener is added before the move, because the browser changes entries asynchronously and
  // reports it with `popstate`.
  const moved = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.go(steps);
  return moved;
}

test('each history entry has its own state and title, and moving between entries raises an event', async () => {
  document.title = 'Opening';
  const { isBackwardCompatible, state } = restart();
  expect([isBackwardCompatible, state]).toEqual([true, null]);
  history.isBackwardCompatible = false;
  history.pushState({ page: 'search', 'vanto:x': 1 }, 'Search', '?search');
  history.pushState({ page: 'trips' }, null, '?trips');
  history.replaceState({ page: 'trip' }, 'Trip', '?trip');
  expect(window.history.state).toEqual({
    page: 'trip',
    __info: { id: expect.stringMatching(/^\d{13}$/), title: 'Trip', url: '?trip' },
  });
  expect([history.getState(), history.getUrl(), history.getTitle(), receivedStates]).toEqual([
    { page: 'trip' },
    '?trip',
    'Trip',
    [],
  ]);

  const titles: string[] = [];
  // From Trip, one step back leads to Search, another to Opening, and two steps forward to Trip
  // again. The `vanto:x` key given above is missing from the state that comes back.
  for (const steps of [-1, -1, 2]) {
    await move(steps);
    titles.push(document.title);
  }
  expect(titles).toEqual(['Search', 'Opening', 'Trip']);
  expect(receivedStates).toEqual([{ page: 'search' }, null, { page: 'trip' }]);
  expect([history.state, logged]).toEqual([{ page: 'trip' }, []]);
});

test('in the backward compatible mode, changes by the program raise an event, too', () => {
  restart();
  history.pushState({ page: 'search' }, 'Search', '?search#x');
  const url = `${location.origin}${location.pathname}?search`;
  const { id } = window.history.state.__info;
  const state = {
    page: 'search',
    data: { page: 'search' },
    normalized: true,
    title: 'Search',
    id,
    url,
    cleanUrl: url,
    hash: `${location.pathname}?search&_suid=${id}`,
    hashedUrl: `${url}&_suid=${id}`,
  };
  expect([receivedStates, history.getState()]).toEqual([[state], state]);
  expect(logged.map(({ level }) => level)).toEqual(['warn']);
});

test('entries older than a day are removed from the start of the stored list, and an unreadable record is discarded', () => {
  localStorage.setItem(key, '{a');
  document.title = 'First';
  restart().$dispose();
  const [entry] = JSON.parse(localStorage.getItem(key) as string).states;
  expect(entry).toEqual({ url: location.href.replace(/#.*/, ''), id: expect.any(String), title: 'First', state: null });

  // One second more than the 86,400,000 milliseconds of a day. The leading `old` and the `null`
  // are dropped, but removal ends at the recent `entry`, so the `old` behind it stays.
  const old = { ...entry, id: String(Date.now() - 86_401_000) };
  localStorage.setItem(key, JSON.stringify({ states: [old, null, entry, old] }));
  restart();
  dispatchEvent(new Event('pagehide'));
  expect(JSON.parse(localStorage.getItem(key) as string).states).toMatchObject([entry, old, { title: 'First' }]);
  expect(takeErrors()).toEqual([]);
});
