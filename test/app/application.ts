import type { IncomingMessage, ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { serveMailClient } from '#build/desktop/mailClient';
import { createFileHandler, startLoopbackServer } from '#build/server';
import { initialSiteParameters } from '#site/data/sites';
import type { Site } from '#site/site';
import { createTestSite } from '../booking-site/testSite';
import { launchBrowser, openPage } from '../browser';
import { isExpected, listMissingErrors, recordError } from '../errors';
import { readPackage } from '../package';
import { createPageCondition, createSteps } from './steps';

// Make the search form propose departures at least three days ahead. A time proposed for today might already have passed
// where the trip starts, because the phone can be in another time zone.
for (const parameters of Object.values(initialSiteParameters)) {
  Object.assign(parameters, { SITE_MIN_AVAIL_DATE_SPAN: 'D3', SITE_TRAIN_MIN_AVAIL: 'D3' });
}

export interface Phone {
  address: string;
  /**
   * The sample booking site, created anew for each test. A test fails if `site.invalidRequests` isn't empty at its end.
   */
  site: Site;
  /** The browser page in which the application runs, opened anew for each test. */
  page: Page;
  /** The main module's server actions sent so far, with their data. A test may clear the list. */
  sentRequests: { action: string; data: string; type: string }[];
  /** Returns the names of the actions in `sentRequests`. */
  listSentActions(): string[];
  /** Simulates a fault of the booking site, such as "error". Without an argument, the site works normally again. */
  setFault(fault?: string): Promise<unknown>;
  /** Opens the application, with an optional query string, and waits until its layout is in the document. */
  start(query?: string): Promise<void>;
  /** Restarts the application, which keeps its stored data. */
  restart(): Promise<void>;
  /** Waits until the page with this id is shown. */
  waitForPage(pageId: string): Promise<void>;
  /** Waits until the SQL store has finished all pending transactions. */
  waitForStore(): Promise<void>;
}

/**
 * Waits for errors that the page has yet to report, including the expected ones. If an expected error never occurs,
 * `checkErrors` reports it after the test.
 */
async function waitForExpectedErrors(page: Page): Promise<void> {
  await page.evaluate('0').catch(() => {});
  await vi.waitUntil(() => page.isClosed() || listMissingErrors().length === 0).catch(() => {});
}

export type Application = Phone & ReturnType<typeof createSteps>;

/** Starts a server with the application and the sample booking site, and opens a new phone-sized page for each test. */
export function createTestApplication(options: BrowserContextOptions = {}): Application {
  const application = {
    sentRequests: [] as Phone['sentRequests'],
    listSentActions: () => application.sentRequests.map(({ action }) => action),
    setFault: (fault = '') => fetch(`${application.address}faults/${fault}`),
    async start(query = '') {
      await application.page.goto(application.address + query);
      await application.page.waitForSelector('#central-page', { state: 'attached' });
    },
    async restart() {
      await application.page.reload();
      await application.page.waitForSelector('#central-page', { state: 'attached' });
    },
    async waitForPage(pageId) {
      await application.page.waitForFunction(createPageCondition(pageId));
    },
    async waitForStore() {
      // Transactions run one after the other, so an empty one ends after all earlier ones.
      await application.page.evaluate(`new Promise((resolve, reject) =>
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction(() => {}, reject, resolve))`);
    },
  } as Phone;
  let browser: Browser;
  /** True once the test has ended. Errors caused by closing its page are then ignored. */
  let isTestFinished = false;
  let close = (): void => {};

  /**
   * Passes a request to the booking site. If the request is invalid, closes the page, since the test might otherwise
   * wait until it times out.
   */
  async function serveSite(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { site, page } = application;
    const isHandled = await site.handle(request, response);
    const [violation] = site.invalidRequests;
    if (violation) void page.context().close({ reason: `The booking site received an invalid request: ${violation}` });
    return isHandled;
  }

  beforeAll(async () => {
    const server = await startLoopbackServer(0, serveSite, serveMailClient, createFileHandler(readPackage));
    application.address = `http://localhost:${(server.address() as AddressInfo).port}/`;
    browser = await launchBrowser();
    close = () => {
      server.closeAllConnections();
      server.close();
    };
  });
  afterAll(async () => {
    await browser.close();
    close();
  });

  /**
   * Records an error of the page. An unexpected error closes the page at once, so that the test fails with the text of
   * the error and not with a timeout.
   */
  function onError(error: string): void {
    if (isTestFinished) return;
    recordError(error);
    if (!isExpected(error)) void application.page.context().close({ reason: error });
  }

  beforeEach(async () => {
    isTestFinished = false;
    application.site = createTestSite();
    // Most tests are about trips, so Anna Whitfield and other travellers of NORDMAIN start with the trip list. Those of
    // KESTMAIN start with the search.
    application.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = false;
    const viewport = { width: 390, height: 700 };
    application.page = await openPage(browser, { viewport, hasTouch: true, isMobile: true, ...options }, onError);
    application.sentRequests.length = 0;
    application.page.on('request', (request) => {
      const action = /korm\/qvb\/kormex\/(\w+)/.exec(request.url())?.[1];
      if (!action) return;
      const data = decodeURIComponent(request.postData() ?? '');
      application.sentRequests.push({ action, data, type: request.resourceType() });
    });
  });
  afterEach(async ({ task }) => {
    if (task.result?.state !== 'fail') await waitForExpectedErrors(application.page);
    isTestFinished = true;
    await application.page.context().close();
  });
  return Object.assign(application, createSteps(application));
}
