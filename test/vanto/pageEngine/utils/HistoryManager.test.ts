/*
 * Checks how the history manager adds history entries, requests pages after a step in the history,
 * and remembers which page belongs to which URL. It runs on the browser's real history and local
 * storage, so each test starts with cleared storage and ends with the original URL. A test that
 * needs other storage settings disposes of the prepared manager and opens its own. Opening a
 * second manager in the same way stands for the next start of the site.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { PageRequest } from '#vanto/pageEngine/PageRequest';
import type { NavigationStorage } from '#vanto/pageEngine/SiteConfiguration';

const start = location.pathname + location.search;
const key = 'vt_pe_navigation_cache';
/** The pages that the manager has requested after a step in the history. */
let pageRequests: PageRequest[] = [];
let manager: vanto.pageEngine.utils.HistoryManager;

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.HistoryManager');
});
beforeEach(() => {
  localStorage.clear();
  pageRequests = [];
  open();
});
afterEach(() => {
  manager.$dispose();
  // Without this, the fragment of the last page would still be there when the next test opens its
  // manager.
  window.history.replaceState(null, '', start);
});

function open(storage: NavigationStorage = { active: true }): void {
  manager = new vanto.pageEngine.utils.HistoryManager((request: PageRequest) => pageRequests.push(request), storage);
}

function move(steps: number): Promise<unknown> {
  // `history.go` returns before the step is taken, so callers must wait for `popstate` before they
  // check anything.
  const moved = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  window.history.go(steps);
  return moved;
}

const show = (pageId: string, rest: PageRequest = {}): void => {
  manager.update({ pageId, url: `#${pageId}`, title: pageId, ...rest });
};

test('a new page gets a history entry, but a page that the user went back to does not', async () => {
  // `history.length` can't show the number of new entries, because the browser keeps at most 50.
  const push = vi.spyOn(window.history, 'pushState');
  const count = (): number => push.mock.calls.length;
  expect([manager.getUrl(), manager.getPageId()]).toEqual(['', null]);
  // `replace` puts the first page into the current entry, so the count stays 0 until "two" is
  // shown.
  show('one', { replace: true });
  show('two');
  // An update for the page already shown, here without a URL, adds no entry and keeps the
  // fragment.
  manager.update({ pageId: 'two' });
  expect([count(), location.hash, manager.getPageId()]).toEqual([1, '#two', 'two']);

  await move(-1);
  expect(pageRequests).toEqual([{ pageId: 'one', url: '#one', title: 'one' }]);
  // Completes the request that the step back caused. The entry exists already, so the count stays
  // 1.
  show('one');
  expect([count(), location.hash]).toEqual([1, '#one']);
  await move(1);
  // The page of the current entry was requested but never shown, so the next page gets a new entry.
  show('three');
  expect([count(), location.hash, pageRequests.length]).toEqual([2, '#three', 2]);
  push.mockRestore();
});

test('the page ids of visited URLs are stored for the next start until they expire', () => {
  const saved = (): unknown => JSON.parse(String(localStorage.getItem(`${key}x`)));
  manager.$dispose();
  // `age` holds the time of the visit in milliseconds, while `expiresAfter` is in seconds. With a
  // limit of 60, the entry from 61,000 ms ago is dropped and the one from 50,000 ms ago stays.
  const old = { id: 'old', age: Date.now() - 61_000 };
  localStorage.setItem(`${key}x`, JSON.stringify({ '#old': old, '#new': { ...old, age: Date.now() - 50_000 } }));
  open({ active: true, suffix: 'x', expiresAfter: 60 });
  show('one', { replace: true });
  // Acts as if the user left the page, by which time the record must be in the storage.
  window.dispatchEvent(new Event('pagehide'));
  expect(saved()).toEqual({
    '#new': { id: 'old', age: expect.any(Number) },
    '#one': { id: 'one', age: expect.any(Number) },
  });
  manager.$dispose();
  open({ active: true, suffix: 'x' });
  // The URL still ends in "#one", and the stored record turns it back into the page id.
  expect(manager.getPageId()).toBe('one');
});

test('an invalid stored record is discarded', () => {
  // Broken JSON, a value that is not a record, and a record with an empty entry.
  for (const text of ['{"#one":', '5', '{"#one":null}']) {
    // Disposing comes first, so that nothing the old manager stores can replace the invalid text.
    manager.$dispose();
    localStorage.setItem(key, text);
    open();
    expect(manager.getCache()).toEqual({});
    show('one', { replace: true });
    // No `pagehide` event occurs here, so the id must be in the storage once the manager is
    // disposed of.
    manager.$dispose();
    open();
    expect(manager.getPageId()).toBe('one');
  }
  expect(takeErrors()).toEqual([]);
});

test('without storage, page ids are not available at the next start', () => {
  manager.$dispose();
  // Removes anything that the manager from `beforeEach` has stored, so that the length checked
  // below counts just what the inactive one writes.
  localStorage.clear();
  open({ active: false });
  show('one', { replace: true });
  expect(manager.getPageId()).toBe('one');
  manager.$dispose();
  expect(localStorage.length).toBe(0);
  open();
  // The fragment is still "#one", but no record links it to a page.
  expect(manager.getPageId()).toBeNull();
});
