import type { IncomingMessage, ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { serveMailClient } from '#build/desktop/mailClient';
import { serve, serveFiles } from '#build/server';
import type { Site } from '#site/site';
import { createTestSite } from '../booking-site/testSite';
import { launchBrowser, openPage } from '../browser';
import { isExpected, listMissingErrors, noteError } from '../errors';
import { readPackage } from '../package';
import { createSteps, isPage } from './steps';

export interface Phone {
  address: string;
  /** A booking site of its own for each test, which fails when it sends a wrong request. */
  site: Site;
  /** A phone of its own for each test. */
  page: Page;
  /** The server actions that have left, with their data. A test may empty it. */
  sent: { action: string; data: string; type: string }[];
  /** The names of those actions. */
  listActions(): string[];
  /** Makes the booking site fail in that way; without one, it is well again. */
  setFault(fault?: string): Promise<unknown>;
  /** Opens the address and waits for the first page. */
  start(query?: string): Promise<void>;
  /** Ends the application and starts it again, with all that it has stored. */
  restart(): Promise<void>;
  /** Waits until that page is shown. */
  waitForPage(pageId: string): Promise<void>;
  /** Waits until the SQL store has done all that it was asked for so far. */
  waitForStore(): Promise<void>;
}

/** Errors that are still on their way count too. Those that stay away are told by the check that ends the test. */
async function waitForErrors(page: Page): Promise<void> {
  await page.evaluate('0').catch(() => {});
  await vi.waitUntil(() => page.isClosed() || listMissingErrors().length === 0).catch(() => {});
}

export type Application = Phone & ReturnType<typeof createSteps>;

/** The application beside the sample booking site, on the screen of a phone. */
export function useApplication(options: BrowserContextOptions = {}): Application {
  const application = {
    sent: [] as Phone['sent'],
    listActions: () => application.sent.map(({ action }) => action),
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
      await application.page.waitForFunction(isPage(pageId));
    },
    async waitForStore() {
      // Transactions run in turn
      await application.page.evaluate(`new Promise((resolve, reject) =>
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction(() => {}, reject, resolve))`);
    },
  } as Phone;
  let browser: Browser;
  /** What is cut off by the end of a test is no fault. */
  let isOver = false;
  let close = (): void => {};

  /** After a wrong request the page may wait for what never comes. */
  async function serveSite(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { site, page } = application;
    const isAnswered = await site.handle(request, response);
    const [violation] = site.violations;
    if (violation) void page.context().close({ reason: `The booking site has got a wrong request: ${violation}` });
    return isAnswered;
  }

  beforeAll(async () => {
    const server = await serve(0, serveSite, serveMailClient, serveFiles(readPackage));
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

  /** An error that nobody expects ends the test at once, with its text and not with a wait that runs out. */
  function onError(error: string): void {
    if (isOver) return;
    noteError(error);
    if (!isExpected(error)) void application.page.context().close({ reason: error });
  }

  beforeEach(async () => {
    isOver = false;
    application.site = createTestSite();
    // Most tests are about trips: Anna begins with her list, and the travellers of KESTMAIN with the search
    application.site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = false;
    const viewport = { width: 390, height: 700 };
    application.page = await openPage(browser, { viewport, hasTouch: true, isMobile: true, ...options }, onError);
    application.sent.length = 0;
    application.page.on('request', (request) => {
      const action = /korm\/qvb\/kormex\/(\w+)/.exec(request.url())?.[1];
      if (!action) return;
      const data = decodeURIComponent(request.postData() ?? '');
      application.sent.push({ action, data, type: request.resourceType() });
    });
  });
  afterEach(async ({ task }) => {
    if (task.result?.state !== 'fail') await waitForErrors(application.page);
    isOver = true;
    await application.page.context().close();
  });
  return Object.assign(application, createSteps(application));
}
