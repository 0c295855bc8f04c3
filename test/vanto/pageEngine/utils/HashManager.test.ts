/*
 * Checks the link between the URL fragment and the pages in both directions, using the real
 * history of the browser. The steps build on each other, since each one moves on from the entry
 * that the last one left.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';
import type { PageRequest } from '#vanto/pageEngine/PageRequest';

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.utils.HashManager');
});

test('a new page changes the URL fragment, and a changed fragment requests its page', async () => {
  const pageRequests: PageRequest[] = [];
  const manager = new vanto.pageEngine.utils.HashManager((request: PageRequest) => pageRequests.push(request));
  // The browser fires `hashchange` after `act` has returned, so the listener is added first and
  // the caller waits for it.
  const change = (act: () => void): Promise<unknown> => {
    const changed = new Promise((resolve) => addEventListener('hashchange', resolve, { once: true }));
    act();
    return changed;
  };
  for (const pageId of ['site/one', 'site/two']) {
    await change(() => manager.update({ pageId, url: pageId, title: `Page ${pageId}` }));
  }
  expect([location.hash, document.title, manager.getPageId()]).toEqual(['#site/two', 'Page site/two', 'site/two']);
  await change(() => window.history.back());
  await change(() => window.history.back());
  // Four changes give three requests: one for each update and one for the first step back. The
  // second step back leaves the site's fragments and requests nothing.
  expect(pageRequests).toEqual(['one', 'two', 'one'].map((name) => ({ pageId: `site/${name}`, url: `site/${name}` })));
  manager.$dispose();
  await change(() => window.history.forward());
  expect(pageRequests.length).toBe(3);
});
