import type { AddressInfo } from 'node:net';
import { type Browser, chromium, type Page } from 'playwright-core';
import { findTraveller } from '../booking-site/data/travellers';
import { describeSearch } from '../booking-site/shopping';
import { createSite } from '../booking-site/site';
import { requireChromium } from '../build/chromium';
import { serve, serveFiles } from '../build/server';
import { listPackage } from '../build/www';
import { isPage } from '../test/app/steps';
import { median } from './measure';
import { openPhone } from './phone';

const rounds = 7;
const slowdown = 4;
const sizes = [50, 200];

/** A kind of list, and how one gets there. */
interface Road {
  /** The action that brings the offers, and where its answer has them. */
  action: string;
  list: string;
  /** Between continents the sample company has the single view. */
  arrival: string;
  pageId: string;
  /** A price, and what its tap shows. */
  price: string;
  card: string;
}

const roads: Record<string, Road> = {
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
 * Runs in the page. Holds the answer back until `release` is called, and lets it have so many offers. `measure` counts
 * from then on, or from a tap, until what follows has been painted.
 */
function watch({ action, list, size }: Pick<Road, 'action' | 'list'> & { size: number }): void {
  let start = 0;
  const { fetch } = globalThis;
  globalThis.fetch = async (address, options) => {
    const answer = await fetch(address, options);
    if (!String(address).includes(`/${action}?`)) return answer;
    const [before, json, after] = (await answer.text()).split(/(?<=<data><!\[CDATA\[)|(?=\]\]><\/data>)/);
    const data: { model: Record<string, { recommendationId?: string }[]> } = JSON.parse(json);
    const offers = data.model[list];
    data.model[list] = Array.from({ length: size }, (_offer, index) => {
      const offer = structuredClone(offers[index % offers.length]);
      if (offer.recommendationId) offer.recommendationId = `offer${index}`;
      return offer;
    });
    const changed = new Response(before + JSON.stringify(data) + after);
    await new Promise<void>((release) => {
      Object.assign(globalThis, { release });
    });
    start = performance.now();
    return changed;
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
      const look = (): void => {
        if (start && isDone()) setTimeout(() => resolve(performance.now() - start));
        else requestAnimationFrame(look);
      };
      look();
    });
  Object.assign(globalThis, { measure });
}

async function openSearch(browser: Browser, address: string): Promise<Page> {
  const page = await openPhone(browser);
  await page.goto(address);
  await page.fill('#kormex-login-activationCode', findTraveller('EBRANDT').activationCode);
  await page.tap('.footerLayout button');
  await page.waitForFunction(isPage('kormex/search'));
  return page;
}

/** Milliseconds that the traveller waits: for the list, for the list after "Apply", and for what a price shows. */
async function walk(page: Page, road: Road, size: number): Promise<number[]> {
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.evaluate(watch, { action: road.action, list: road.list, size });
  const measure = async (condition: string, step: () => Promise<unknown>): Promise<number> => {
    const time = page.evaluate<number>(`measure(() => ${condition})`);
    await step();
    return await time;
  };
  const search = describeSearch('AMS', road.arrival, { timeWindow: '12' });
  await page.evaluate((input) => kormex.appCtrl.getCtrl().initSearch(input), search);
  await page.waitForFunction('globalThis.release');
  const list = await measure(isPage(road.pageId), () => page.evaluate('release()'));
  await page.evaluate(`kormex.appCtrl.load('kormex/filter')`);
  await page.waitForFunction(isPage('kormex/filter'));
  const applied = await measure(isPage(road.pageId), () => page.tap('.footerLayout button:last-child'));
  const card = await measure(`document.querySelector('${road.card}')?.checkVisibility()`, () => page.tap(road.price));
  return [list, applied, card];
}

/** Prints how long a traveller with a slow phone waits on the way from a search to a fare. */
export async function measureResults(): Promise<void> {
  const files = new Map<string, string | Buffer>();
  for (const [path, make] of await listPackage({ minify: true })) files.set(path, await make());
  const browser = await chromium.launch({ executablePath: requireChromium() });
  for (const [name, road] of Object.entries(roads)) {
    for (const size of sizes) {
      const runs: number[][] = [];
      for (let round = 0; round < rounds; round++) {
        // Each with a site of its own, where nobody is logged in yet
        const server = await serve(
          0,
          createSite({ report: console.error }).handle,
          serveFiles((path) => files.get(path)),
        );
        const page = await openSearch(browser, `http://localhost:${(server.address() as AddressInfo).port}/index.html`);
        runs.push(await walk(page, road, size));
        await page.context().close();
        server.closeAllConnections();
        server.close();
      }
      const [list, applied, card] = [0, 1, 2].map((step) => median(runs.map((times) => times[step])).toFixed(0));
      console.log(
        `${name} of ${size} offers, median of ${rounds}, CPU ${slowdown} times slower: answer to list ${list} ms, ` +
          `"Apply" to list ${applied} ms, tap on a price to its card ${card} ms`,
      );
    }
  }
  await browser.close();
}
