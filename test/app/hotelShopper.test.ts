/*
 * Loads the hotel pages in a browser while a route answers for the outside hosts, and checks when
 * the hotel search script is fetched, started and tried again. The helper starts the application,
 * sets the addresses under test, and then opens the pages one after another. What happened is kept
 * in two globals of the browser page: starts, which the fake script fills, and failures, which
 * counts the error events. The tests read both afterwards.
 */
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();
const site = 'https://trips.example.com/';

/** A fake hotel search script. It shows the text "Hotels" and records the folder from which it is started. */
const shopper = `
  starts = [];
  custom = { hotel: { loadShopper(host) {
    starts.push(host.staticFolder);
    host.moduleCtrl.raiseEvent({ name: 'hotelShopper.loaded' });
    document.getElementById('applicationBody').textContent = 'Hotels';
    document.forms.dataPersisterForm.persistedData.value += 'x';
  } } };
`;

/**
 * Opens pages as a traveller who is logged in to a booking site, and returns the URLs of the scripts that were fetched.
 */
async function openPages(farmUrl: string, baseUrl: string, pages: string[], status = 200): Promise<string[]> {
  const { page } = application;
  const fetched: string[] = [];
  await page.context().route('https://*.example.*/**', (route) => {
    fetched.push(route.request().url());
    return route.fulfill({ status, headers: { 'Access-Control-Allow-Origin': '*' }, body: shopper });
  });
  await application.start();
  // This has to run after the start, because it changes the running controller. The version '-7'
  // ends up in the folder name that the first test expects, pkg-korm-mobile-7.
  await page.evaluate(
    `JSONData.farmUrl = ${JSON.stringify(farmUrl)};
    JSONData.staticsBaseUrl = ${JSON.stringify(baseUrl)};
    sessionStorage.setObject('siteParameters', {});
    failures = 0;
    controller = kormex.appCtrl.getCtrl();
    Object.assign(controller, { getUser: () => ({ logged: true }), getProjectVersion: () => '-7' });
    controller.$on({ 'hotelShopper.initialization.error': () => failures++, scope: {} });`,
  );
  for (const id of pages) {
    await page.evaluate(`kormex.appCtrl.load('${id}')`);
    await application.waitForPage(id);
    // The lookup through globalThis gives undefined until the script has run, where a bare name
    // would throw. Neither value is reset between pages, so from the second page on this wait can
    // end at once.
    await page.waitForFunction('failures || globalThis.starts');
  }
  return fetched;
}

test('the hotel search script is fetched once, started by each of its pages, and keeps its stored data', async () => {
  const fetched = await openPages(site, site, ['kormex/hotel/multi', 'kormex/hotel/single']);
  const folder = `${site}modules/shopper/pkg-korm-mobile-7`;
  // The script empties starts whenever it runs, so the two folders in the next check also show
  // that it ran once and was started twice.
  expect(fetched).toEqual([`${folder}/hotelShopper.korm.mobile.full.js`]);
  expect(await application.page.evaluate('[failures, ...starts]')).toEqual([0, folder, folder]);
  expect(await application.page.innerText('#central-page')).toBe('Hotels');
  // Each start appends one x, so the second start must have found the value that the first one
  // left.
  expect(await application.page.inputValue('[name=persistedData]')).toBe('xx');
});

// In the first case the booking site's address is a plain text prefix of the other address, so
// comparing only the beginnings of the strings would accept the wrong host.
test.each([
  [
    'a host whose name only starts with that of the booking site',
    'https://trips.example.com',
    'https://trips.example.com.example.org/',
  ],
  ['a booking site without https', 'http://trips.example.com/', 'http://trips.example.com/'],
  ['no booking site', '', site],
])('with %s, the hotel search script is not fetched', async (_what, farmUrl, baseUrl) => {
  expect(await openPages(farmUrl, baseUrl, ['kormex/hotel/multi'])).toEqual([]);
  expect(await application.page.evaluate('[failures, globalThis.custom]')).toEqual([1, undefined]);
});

test('the hotel search appears on the page that is open when its script arrives, even if another page requested it', async () => {
  const { page } = application;
  let releaseResponse = (): void => {};
  const responseReleased = new Promise<void>((resolve) => {
    releaseResponse = resolve;
  });
  await openPages(site, site, []);
  // Playwright prefers the route that was registered last, so this one replaces the immediate
  // answer from openPages and holds the script back until both pages have been opened.
  await page.context().route(`${site}**`, async (route) => {
    await responseReleased;
    await route.fulfill({ headers: { 'Access-Control-Allow-Origin': '*' }, body: shopper });
  });
  for (const id of ['kormex/hotel/multi', 'kormex/hotel/single']) {
    await page.evaluate(`kormex.appCtrl.load('${id}')`);
    await application.waitForPage(id);
  }
  releaseResponse();
  await page.waitForFunction('globalThis.starts');
  expect(await page.innerText('#central-page')).toBe('Hotels');
});

test('after the hotel search script has failed to load, the next page tries again', async () => {
  expectErrors('status of 404');
  const fetched = await openPages(site, site, ['kormex/hotel/multi', 'kormex/hotel/single'], 404);
  expect(fetched).toHaveLength(2);
  // The wait in openPages is already satisfied by the first failure, so the second one may still
  // be on its way here.
  await application.page.waitForFunction('failures === 2');
});
