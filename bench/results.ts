import type { AddressInfo } from 'node:net';
import { type Browser, chromium, type Page } from 'playwright-core';
import { findTraveller } from '../booking-site/data/travellers';
import { createSearch } from '../booking-site/shopping';
import { createSite } from '../booking-site/site';
import { ensureChromium } from '../build/chromium';
import { createFileHandler, startLoopbackServer } from '../build/server';
import { listPackageFiles } from '../build/www';
import { createPageCondition } from '../test/app/steps';
import { median } from './measure';
import { openPhone } from './phone';

const rounds = 7;
const slowdown = 4;
const sizes = [50, 200];

/** A kind of result list, and how the benchmark opens it. */
interface ResultList {
  /** The server action that searches for offers. `list` is the name of the field that contains them in the response. */
  action: string;
  list: string;
  /**
   * The destination airport. It determines the kind of list: for flights between continents, the traveller selects the
   * flight of each direction separately.
   */
  arrival: string;
  pageId: string;
  /** The selector of a price in the list. A tap on the price opens the element with the selector `card`. */
  price: string;
  card: string;
}

const resultLists: Record<string, ResultList> = {
  'combined list': {
    action: 'classicSearch',
    list: 'recommendations',
    arrival: 'BCN',
    pageId: 'kormex/classicsearch',
    price: '.buttonCurrency',
    card: '.priceDetails',
  },
  'single view': {
    action: 'search',
    list: 'outbounds',
    arrival: 'JFK',
    pageId: 'kormex/outbound',
    price: '[data-index]',
    card: '.slideContentborder',
  },
};

/**
 * Runs in the page. Changes the search response so that it contains `size` offers, and delays it until `release` is
 * called. Also defines `measure`, which returns the milliseconds from the release or the last tap until its condition
 * is true and the page has been painted.
 */
function prepareMeasurement({ action, list, size }: Pick<ResultList, 'action' | 'list'> & { size: number }): void {
  let start = 0;
  const { fetch } = globalThis;
  globalThis.fetch = async (address, options) => {
    const response = await fetch(address, options);
    if (!String(address).includes(`/${action}?`)) return response;
    const [before, json, after] = (await response.text()).split(/(?<=<data><!\[CDATA\[)|(?=\]\]><\/data>)/);
    const data: { model: Record<string, { recommendationId?: string }[]> } = JSON.parse(json);
    const offers = data.model[list];
    data.model[list] = Array.from({ length: size }, (_offer, index) => {
      const offer = structuredClone(offers[index % offers.length]);
      if (offer.recommendationId) offer.recommendationId = `offer${index}`;
      return offer;
    });
    const changedResponse = new Response(before + JSON.stringify(data) + after);
    await new Promise<void>((release) => {
      Object.assign(globalThis, { release });
    });
    start = performance.now();
    return changedResponse;
  };
  document.addEventListener(
    'touchend',
    () => {
      start = performance.now();
    },
    true,
  );
  const measure = (isDone: () => boolean): Promise<number> =>
    new Promise((resolve) => {
      start = 0;
      const checkCondition = (): void => {
        if (start && isDone()) setTimeout(() => resolve(performance.now() - start));
        else requestAnimationFrame(checkCondition);
      };
      checkCondition();
    });
  Object.assign(globalThis, { measure });
}

async function openSearchPage(browser: Browser, address: string): Promise<Page> {
  const page = await openPhone(browser);
  await page.goto(address);
  await page.fill('#kormex-login-activationCode', findTraveller('EBRANDT').activationCode);
  await page.tap('.footerLayout button');
  await page.waitForFunction(createPageCondition('kormex/search'));
  return page;
}

/**
 * Returns three waiting times in milliseconds:
 * - from the search response until the list is visible
 * - from a tap on "Apply" on the filter page until the list is visible again
 * - from a tap on a price until its card is visible
 */
async function measureResultList(page: Page, resultList: ResultList, size: number): Promise<number[]> {
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.evaluate(prepareMeasurement, { action: resultList.action, list: resultList.list, size });
  const measure = async (condition: string, step: () => Promise<unknown>): Promise<number> => {
    const time = page.evaluate<number>(`measure(() => ${condition})`);
    await step();
    return await time;
  };
  const search = createSearch('AMS', resultList.arrival, { timeWindow: '12' });
  await page.evaluate((input) => kormex.appCtrl.getCtrl().initSearch(input), search);
  await page.waitForFunction('globalThis.release');
  const list = await measure(createPageCondition(resultList.pageId), () => page.evaluate('release()'));
  await page.evaluate(`kormex.appCtrl.load('kormex/filter')`);
  await page.waitForFunction(createPageCondition('kormex/filter'));
  const applied = await measure(createPageCondition(resultList.pageId), () =>
    page.tap('.footerLayout button:last-child'),
  );
  const card = await measure(`document.querySelector('${resultList.card}')?.checkVisibility()`, () =>
    page.tap(resultList.price),
  );
  return [list, applied, card];
}

/** Prints how long the result lists and the card of a price take to appear on a slow phone. */
export async function measureResultLists(): Promise<void> {
  const files = new Map<string, string | Buffer>();
  for (const [path, make] of await listPackageFiles({ minify: true })) files.set(path, await make());
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  for (const [name, resultList] of Object.entries(resultLists)) {
    for (const size of sizes) {
      const runs: number[][] = [];
      for (let round = 0; round < rounds; round++) {
        // Each run gets a new booking site, on which nobody is logged in yet.
        const server = await startLoopbackServer(
          0,
          createSite({ report: console.error }).handle,
          createFileHandler((path) => files.get(path)),
        );
        const page = await openSearchPage(
          browser,
          `http://localhost:${(server.address() as AddressInfo).port}/index.html`,
        );
        runs.push(await measureResultList(page, resultList, size));
        await page.context().close();
        server.closeAllConnections();
        server.close();
      }
      const [list, applied, card] = [0, 1, 2].map((step) => median(runs.map((times) => times[step])).toFixed(0));
      console.log(
        `${name} of ${size} offers, median of ${rounds}, CPU ${slowdown} times slower: response to list ${list} ms, ` +
          `"Apply" to list ${applied} ms, tap on a price to its card ${card} ms`,
      );
    }
  }
  await browser.close();
}
