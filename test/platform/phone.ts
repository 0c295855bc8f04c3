import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import type { BrowserContext, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { createFileHandler, type Handler, startLoopbackServer } from '#build/server';
import { launchBrowser, openPage } from '../browser';
import { readPackage } from '../package';

const scripts = ['shell.js', 'plugins.js', 'application.js'];
const blankPage = `<!doctype html><title>Phone</title><link rel="icon" href="data:,"><body>${scripts.map((name) => `<script src="${name}"></script>`).join('')}
<script>
  const events = [];
  for (const name of ['deviceready', 'online', 'offline', 'backbutton', 'menubutton', 'localeready']) {
    document.addEventListener(name, () => events.push(name));
  }
  handleOpenURL = (link) => events.push(link);
</script>`;

/**
 * Responds like a booking site, with the received request as the data. If the URL contains "broken", the status is 500.
 */
const echoRequest: Handler = async (request, response) => {
  if (!request.url?.startsWith('/korm/')) return false;
  const { method, url, headers } = request;
  const data = JSON.stringify({ method, url, cookie: headers.cookie, body: await text(request) });
  response.writeHead(url.includes('broken') ? 500 : 200, { 'Content-Type': 'text/xml', 'Set-Cookie': 'id=7; Path=/' });
  const parts = { framework: '{"session":{"id":"7"}}', data };
  const xml = Object.entries(parts).map(([name, json]) => `<${name}><![CDATA[${json}]]></${name}>`);
  response.end(`<answer>${xml.join('')}</answer>`);
  return true;
};

interface Phone {
  address: string;
  context: BrowserContext;
  page: Page;
  /** Loads the page and waits for its "deviceready" event. */
  open(query?: string, page?: Page): Promise<void>;
}

/**
 * Provides a page that has the interfaces of the phone but doesn't start the application. Its browser has a touch
 * screen the size of a phone, and the page is in a subfolder of its host.
 */
export function createTestPhone(options: BrowserContextOptions = {}): Phone {
  const phone = {
    async open(query = '', page = phone.page): Promise<void> {
      await page.goto(phone.address + query);
      await page.waitForFunction("events.includes('deviceready')");
    },
  } as Phone;
  let close = async (): Promise<void> => {};

  beforeAll(async () => {
    const findFile = createFileHandler(async (path) => {
      const name = path.replace(/^some\/folder\//, '');
      return name === 'index.html' ? blankPage : readPackage(name);
    });
    const server = await startLoopbackServer(0, echoRequest, findFile);
    const browser = await launchBrowser();
    phone.address = `http://localhost:${(server.address() as AddressInfo).port}/some/folder/`;
    phone.page = await openPage(browser, { viewport: { width: 390, height: 700 }, hasTouch: true, ...options });
    phone.context = phone.page.context();
    close = async () => {
      await browser.close();
      server.close();
    };
  });
  afterAll(() => close());
  return phone;
}
