/*
 * Tests the loading of classes in a real browser against a server that is started once and shared.
 * Each test opens its own blank page, so the classes loaded by one don't influence the other.
 * Inside the page, the callbacks of `Vanto.load` settle a promise, which carries the result back
 * to the test.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startSourceServer } from '#build/server';
import { launchBrowser, openPage } from '../browser';

let server: Server;
let browser: Browser;

beforeAll(async () => {
  // Port 0 lets the system choose a free port, which `openBlankPage` reads from the server.
  server = await startSourceServer(0);
  browser = await launchBrowser();
});
afterAll(async () => {
  // The browser goes first, since its open connections would keep the server from closing.
  await browser.close();
  server.close();
});

/** Opens a page that loads only the bootstrap bundle and the download map. */
async function openBlankPage(): Promise<{ page: Page; address: string }> {
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const page = await openPage(browser);
  // The route must exist before the page is visited, because it supplies `blank.html`. The two
  // scripts have relative addresses and still come from the server.
  await page.route(`${address}blank.html`, (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<!doctype html><script src="vanto-templates-core.js"></script><script src="kormex-statics.js"></script>',
    }),
  );
  await page.goto(`${address}blank.html`);
  return { page, address };
}

test('a page with only the bootstrap bundle and the download map can load other classes, and loads each bundle once', async () => {
  const { page, address } = await openBlankPage();
  const requests: string[] = [];
  // Registered after the page has loaded, so its own two scripts aren't counted. Removing the
  // address leaves names such as `vt-utils.js`.
  page.on('request', (request) => requests.push(request.url().slice(address.length)));

  const load = (classes: string[]): Promise<{ isSynchronous: boolean; missing: string[] }> =>
    page.evaluate(
      (names) =>
        new Promise((resolve, reject) => {
          // Still true if `oncomplete` is called before `Vanto.load` returns, which shows that
          // nothing had to be fetched.
          let isSynchronous = true;
          Vanto.load({
            classes: names,
            oncomplete: () => resolve({ isSynchronous, missing: names.filter((name) => !Vanto.getClassRef(name)) }),
            onerror: () => reject(new Error(`not loaded: ${names}`)),
          });
          isSynchronous = false;
        }),
      classes,
    );

  const classes = ['vanto.utils.Date', 'vanto.resources.DateRes', 'vanto.utils.Callback'];
  expect(await load(classes)).toEqual({ isSynchronous: false, missing: [] });
  // Three classes need just two bundles. The names are sorted because the order of the requests
  // doesn't matter.
  expect(requests.sort()).toEqual(['vt-resources.js', 'vt-utils.js']);
  expect(await load(classes)).toEqual({ isSynchronous: true, missing: [] });
  // This class wasn't requested before, but it came with a bundle that is already there.
  expect(await load(['vanto.utils.Math'])).toEqual({ isSynchronous: true, missing: [] });
  expect(requests).toHaveLength(2);
});

test('loading a CSS library also loads the style sheet that it extends', async () => {
  const { page } = await openBlankPage();
  const color = await page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        const classpath = 'modules.kormex.css.base.BaseMenusStyle';
        const read = (): void => {
          const library = Vanto.getClassInstance(classpath) as vanto.templates.CSSTemplate & { color1: string };
          library.__$initTemplate();
          resolve(library.color1);
        };
        Vanto.load({ cml: [classpath], oncomplete: read, onerror: reject });
      }),
  );
  expect(color).toBe('#404040');
});
