/*
 * Checks how the page provider finds page definitions and reports files that it can't use. The
 * files are put into the download manager under the paths that the provider reads, so most tests
 * need no server. `loadPage` and `waitForResult` turn the provider's callbacks into promises. The
 * caching test goes to the test server instead and asks it how many requests arrived.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { PageRequest } from '#vanto/pageEngine/PageRequest';

const configuration = { siteConfigLocation: 'pages/site.json', pageBaseLocation: 'pages/', homePageId: 'home' };
let provider: vanto.pageEngine.pageProviders.BasePageProvider;

beforeAll(async () => {
  await startFramework();
  await load('vanto.pageEngine.pageProviders.BasePageProvider');
});
beforeEach(() => {
  store('site', { containerId: 'site' });
  store('home', { pageId: 'home', url: '/' });
  store('trips', { pageId: 'trips' });
  // The copy keeps the shared constant intact, whatever the provider does with its configuration.
  provider = new vanto.pageEngine.pageProviders.BasePageProvider({ ...configuration });
});

function store(name: string, content: unknown): void {
  // Strings are stored as they are, so that a test can supply invalid JSON.
  const text = typeof content === 'string' ? content : JSON.stringify(content);
  vanto.core.DownloadMgr.loadFileContent(`pages/${name}.json`, text);
}

/** Returns the result of a call to the provider, or "failure" if the provider calls `onfailure`. */
function waitForResult(
  call: (callbacks: { onsuccess(result: unknown): void; onfailure(): void }) => void,
): Promise<unknown> {
  // If the provider calls neither callback, the promise stays pending and the test times out.
  return new Promise((resolve) => call({ onsuccess: resolve, onfailure: () => resolve('failure') }));
}

async function loadPage(request?: PageRequest): Promise<unknown> {
  const page = await waitForResult((callbacks) => provider.loadPageDefinition(request, callbacks));
  // Reduces a definition to its values in property order, such as ['home', '/'] for `pageId` and
  // `url`. The text "failure" passes through unchanged.
  return typeof page === 'object' ? Object.values(page as object) : page;
}

test('pages are found by their id and by any URL at which they were shown', async () => {
  const request: PageRequest = { url: '#unknown' };
  // An unknown URL leads to the home page but is kept as the URL of the result. The provider also
  // writes the id it found into the request.
  expect(await loadPage(request)).toEqual(['home', '#unknown']);
  expect(request.pageId).toBe('home');
  expect(await loadPage()).toEqual(['home', '/']);
  // The file of this page has no URL, so one is made from the id.
  expect(await loadPage({ pageId: 'trips' })).toEqual(['trips', '/trips']);
  expect(await loadPage({ pageId: 'trips', url: '/my/trips' })).toEqual(['trips', '/my/trips']);
  // These lookups depend on the two loads above, which made "/trips" and "/my/trips" known. A
  // final slash is ignored in the search but kept in the result.
  for (const url of ['/trips', '/trips/', '/my/trips/']) expect(await loadPage({ url })).toEqual(['trips', url]);
});

test('a missing or invalid file is reported as a failure', async () => {
  // Discards earlier errors, so that the check below covers just the site files.
  takeErrors();
  const loadSite = (): Promise<unknown> => waitForResult((callbacks) => provider.loadSiteConfig(callbacks));
  expect(await loadSite()).toEqual({ containerId: 'site' });
  // The first text is not JSON. The other two are valid JSON, but not objects.
  for (const text of ['{"containerId": alert(1)}', 'null', '""']) {
    store('site', text);
    expect(await loadSite()).toBe('failure');
  }
  expect(takeErrors()).toEqual([]);
  expect(await loadPage({ pageId: 'missing' })).toBe('failure');
});

test('a file is downloaded once, or for each request if caching is off', async () => {
  for (const [cache, downloads] of [
    [undefined, 1],
    [false, 2],
  ] as const) {
    // A new folder for each round keeps files cached in the other round, and requests logged for
    // it, out of the count.
    const folder = crypto.randomUUID();
    const pageBaseLocation = `${location.origin}/server/${folder}/`;
    provider = new vanto.pageEngine.pageProviders.BasePageProvider({ ...configuration, pageBaseLocation, cache });
    for (const pageId of ['home', 'home']) await loadPage({ pageId });
    expect(await (await fetch(`/server/received?about=${folder}`)).json()).toHaveLength(downloads);
  }
});
