import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type Browser, chromium } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { requireChromium } from '../../build/chromium';
import { serveSources } from '../../build/server';

let server: Server;
let browser: Browser;

beforeAll(async () => {
  server = await serveSources(0);
  browser = await chromium.launch({ executablePath: requireChromium() });
});
afterAll(async () => {
  await browser.close();
  server.close();
});

test('a blank page with bootstrap bundle and download map gets any class, each bundle once', async () => {
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const page = await browser.newPage();
  const requests: string[] = [];
  await page.route(`${address}blank.html`, (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<!doctype html><script src="vanto-templates-core.js"></script><script src="kormex-statics.js"></script>',
    }),
  );
  await page.goto(`${address}blank.html`);
  page.on('request', (request) => requests.push(request.url().slice(address.length)));

  const load = (classes: string[]): Promise<{ within: boolean; missing: string[] }> =>
    page.evaluate(
      (names) =>
        new Promise((resolve, reject) => {
          let within = true;
          Vanto.load({
            classes: names,
            oncomplete: () => resolve({ within, missing: names.filter((name) => !Vanto.getClassRef(name)) }),
            onerror: () => reject(new Error(`not loaded: ${names}`)),
          });
          within = false;
        }),
      classes,
    );

  const classes = ['vanto.utils.Date', 'vanto.resources.DateRes', 'vanto.utils.Callback'];
  expect(await load(classes)).toEqual({ within: false, missing: [] });
  expect(requests.sort()).toEqual(['vt-resources.js', 'vt-utils.js']);
  expect(await load(classes)).toEqual({ within: true, missing: [] });
  expect(await load(['vanto.utils.Math'])).toEqual({ within: true, missing: [] });
  expect(requests).toHaveLength(2);
});
