/*
 * Plays the same booking journey several times in an emulated phone and prints the median time of
 * each page change. A script that is injected before the application loads collects the times in
 * the page, while test steps drive the page from outside and read the list at the end. The package
 * files are made once and kept in memory, but each round gets a new site, server and browser
 * context. Times are matched by position, so each round must go through the same pages in the same
 * order.
 */
import type { AddressInfo } from 'node:net';
import { type Browser, chromium } from 'playwright-core';
import { createSite, type Site } from '../booking-site/site';
import { ensureChromium } from '../build/chromium';
import { createFileHandler, startLoopbackServer } from '../build/server';
import { listPackageFiles } from '../build/www';
import type { Phone } from '../test/app/application';
import { createPageCondition, createSteps } from '../test/app/steps';
import { median } from './measure';
import { openPhone } from './phone';

const rounds = 5;
const slowdown = 4;

/**
 * Runs in the page and records how long each page change takes, from the call to `load` until the new page is painted.
 * The first change is measured from the response to the login request.
 */
function recordPageChanges(): void {
  const changes: [pageId: string, time: number][] = [];
  Object.assign(globalThis, { changes });
  // Zero means that no page change is being timed.
  let start = 0;
  // Keeps the original function, because the replacement below would otherwise call itself without
  // end.
  const { fetch } = globalThis;
  globalThis.fetch = async (address, options) => {
    const response = await fetch(address, options);
    if (String(address).includes('/mobileLogin?')) start = performance.now();
    return response;
  };
  document.addEventListener('deviceready', () => {
    // Tries again in a new task until the controller and the page engine exist, because `load`
    // can't be wrapped and `$on` can't be called before that.
    const attachWhenReady = (): unknown => {
      const { appCtrl } = globalThis.kormex;
      if (!appCtrl?._controller || !appCtrl.pageEngine) return setTimeout(attachWhenReady);
      const { load } = appCtrl;
      appCtrl.load = function (...args) {
        // Keeps a start that is already set. So the first change counts from the login response,
        // and a `load` within another one doesn't restart the clock.
        start ||= performance.now();
        load.apply(this, args);
        // Without a layout update in progress, there is nothing left to time. A start that stayed
        // set would be added to the next page change.
        if (!this._updatingLayout) start = 0;
      };
      appCtrl.pageEngine.$on({
        pageReady: ({ pageId }) => {
          // Copies and clears the start right away, because the time is stored later and another
          // `load` could begin in between.
          const from = start;
          start = 0;
          // A frame callback runs before the browser paints, and the timeout in it runs
          // afterwards, so the time includes the painting.
          if (from) requestAnimationFrame(() => setTimeout(() => changes.push([pageId, performance.now() - from])));
        },
        scope: appCtrl,
      });
    };
    attachWhenReady();
  });
}

/**
 * Logs in, books a trip, opens a trip from the trip list and then goes to the settings. Returns how long each page
 * change took.
 */
async function measurePageChanges(
  browser: Browser,
  address: string,
  site: Site,
): Promise<[pageId: string, time: number][]> {
  const page = await openPhone(browser);
  await page.addInitScript(recordPageChanges);
  const waitForPage = async (pageId: string): Promise<void> => {
    await page.waitForFunction(createPageCondition(pageId));
  };
  const start = async (): Promise<void> => {
    await page.goto(address);
    await page.waitForSelector('#central-page', { state: 'attached' });
    const client = await page.context().newCDPSession(page);
    // The throttling begins after the application has been opened, so that it slows down the
    // measured steps but not the loading before them.
    await client.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  };
  const steps = createSteps({ page, site, start, waitForPage } as Phone);
  await steps.logInAs('AWHITFIELD');
  await steps.planFlights();
  await page.tap('#rightArrow button');
  await page.tap('#confirmButton button');
  await waitForPage('kormex/tripConfirmation');
  await page.tap('.footerLayout button');
  await waitForPage('kormex/pnrsList');
  await page.tap('.card');
  await waitForPage('kormex/pnr');
  await steps.pressBack();
  await waitForPage('kormex/pnrsList');
  await steps.openMenuEntry('#home-settings-lk');
  await waitForPage('kormex/settings');
  // The page counts as shown before its time is stored, which happens after the painting. Without
  // this wait, the last entry could be missing.
  await page.waitForFunction("changes.at(-1)[0] === 'kormex/settings'");
  const changes = await page.evaluate<[string, number][]>('changes');
  await page.context().close();
  return changes;
}

/**
 * Prints how long each page takes to appear on a slow phone, from the login to the settings (see `measurePageChanges`).
 */
export async function measurePages(): Promise<void> {
  const files = new Map<string, string | Buffer>();
  for (const [path, make] of await listPackageFiles({ minify: true })) files.set(path, await make());
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const times: number[][] = [];
  let pageIds: string[] = [];
  for (let round = 0; round < rounds; round++) {
    const site = createSite({ report: console.error });
    const server = await startLoopbackServer(
      0,
      site.handle,
      createFileHandler((path) => files.get(path)),
    );
    const changes = await measurePageChanges(
      browser,
      `http://localhost:${(server.address() as AddressInfo).port}/index.html`,
      site,
    );
    pageIds = changes.map(([pageId]) => pageId);
    // Grouped by position and not by page ID, because the journey visits `kormex/pnrsList` twice.
    // After five rounds, `times[0]` contains the five times of the first change.
    for (const [index, [, time]] of changes.entries()) times[index] = [...(times[index] ?? []), time];
    // Ends connections that the browser has kept open, which `close` alone might wait for.
    server.closeAllConnections();
    server.close();
  }
  await browser.close();
  console.log(`page changes, median of ${rounds}, CPU ${slowdown} times slower; the first from the login response:`);
  for (const [index, pageId] of pageIds.entries()) console.log(`  ${pageId} ${median(times[index]).toFixed(0)} ms`);
}
