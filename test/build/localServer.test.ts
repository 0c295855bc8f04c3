/*
 * Starts the local server for each test and uses the application through a real browser, as on a
 * laptop, a tablet and a phone. One browser is shared by the tests, while the server and the
 * browser contexts belong to a single test and are closed after it. `visit` starts the server
 * itself, so a test calls either `visit` or `start`.
 */
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { hostname } from 'node:os';
import { resolve } from 'node:path';
import type { Browser, BrowserContextOptions, Frame, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { findUnescapedExpressions } from '#build/escapes';
import { startLocalServer } from '#build/localServer';
import { createFileHandler } from '#build/server';
import { compileTemplates } from '#build/templates';
import { engagementCode } from '#site/data/projects';
import { findTraveller, password, travellers } from '#site/data/travellers';
import { launchBrowser, openPage } from '../browser';
import { readPackage } from '../package';

const { activationCode } = findTraveller('AWHITFIELD');
const codeField = '#kormex-login-activationCode';
const application = createFileHandler(readPackage);

/** A host name of this machine that the browser treats like that of another machine. */
const networkName = `${hostname()}.local`.toLowerCase();

let browser: Browser;
let server: Server;

beforeAll(async () => {
  // Resolves the network name to this machine inside the browser, so the tests don't depend on the
  // name service of the network.
  browser = await launchBrowser(`--host-resolver-rules=MAP ${networkName} 127.0.0.1`);
});
afterAll(() => browser.close());
afterEach(async () => {
  for (const context of browser.contexts()) {
    // Ignore errors of requests that are interrupted by the end of the test.
    context.removeAllListeners('console').removeAllListeners('weberror');
    await context.close();
  }
  // Browser connections can stay open after their requests, and `close()` alone doesn't end those
  // in use.
  server.closeAllConnections();
  server.close();
});

async function start(HOST?: string): Promise<AddressInfo & { welcome: string }> {
  // Port 0 lets the system choose a free port, so the actual one has to be read from the server's
  // address.
  const opened = await startLocalServer({ HOST, PORT: '0' }, application);
  // `afterEach` closes the server in this variable. A second start in the same test would leave
  // the first server running.
  server = opened.server;
  return { ...(server.address() as AddressInfo), welcome: opened.welcome };
}

async function visit(options: BrowserContextOptions, path = '', name = 'localhost'): Promise<Page> {
  const { port } = await start();
  const page = await openPage(browser, options);
  // Returns as soon as the response arrives, because the page may move on to another address.
  // Callers wait for the element or address that they need.
  await page.goto(`http://${name}:${port}/${path}`, { waitUntil: 'commit' });
  return page;
}

/** The part of a 1366 by 768 pixel screen that the browser leaves for the page. */
const laptop = { viewport: { width: 1366, height: 640 } };

/**
 * Accepts a frame as well, since the application runs in one on wide screens and directly in the
 * page elsewhere.
 */
async function logIn(screen: Page | Frame, code: string): Promise<void> {
  await screen.fill(codeField, code);
  await screen.click('.footerLayout button');
  await screen.waitForSelector('#sharedSearchPanel');
}

test.for([
  { HOST: undefined, address: '127.0.0.1' },
  { HOST: '0.0.0.0', address: '0.0.0.0' },
])('with HOST set to $HOST, the server listens on $address', async ({ HOST, address }) => {
  const started = await start(HOST);
  expect(started.address).toBe(address);
  expect(started.welcome).toContain(`http://localhost:${started.port}\n`);
  // Certificate errors are ignored because the pattern below also picks up https addresses.
  const { request } = await browser.newContext({ ignoreHTTPSErrors: true });
  for (const printed of started.welcome.match(/https?:\S+/g) ?? [])
    expect((await request.get(printed)).ok()).toBe(true);
});

test('the terminal and the README list the sample travellers and the codes and password to enter', async () => {
  const { welcome } = await start();
  // The path is relative, so the tests must be started from the root folder of the project.
  for (const text of [welcome, readFileSync('README.md', 'utf8')]) {
    expect(text).toContain(password);
    expect(text).toContain(engagementCode);
    for (const traveller of travellers)
      expect(text).toMatch(new RegExp(`${traveller.activationCode}.+${traveller.lastName}`));
  }
  expect(welcome).toMatch(/Marcus Feld +Approver\s+Sees \d+ trips to approve/);
});

test('on a laptop, the page fits the screen, and the application can be used with the mouse', async () => {
  const page = await visit({ ...laptop, permissions: ['clipboard-read', 'clipboard-write'] });
  await page.frameLocator('iframe').locator(codeField).waitFor();
  // The first frame is the page itself. The second exists by now, because the field inside it has
  // been awaited.
  const [, screen] = page.frames();
  expect(await screen.evaluate(() => innerWidth)).toBeLessThanOrEqual(390);
  // Equal to the height of the viewport, so the page needs no vertical scrolling.
  expect(await page.evaluate(() => document.documentElement.scrollHeight)).toBe(laptop.viewport.height);

  await page.getByRole('listitem').filter({ hasText: 'Anna Whitfield' }).getByRole('button').click();
  // Copying is asynchronous, so the clipboard is polled. Reading it needs the permissions given
  // above.
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(activationCode);
  await logIn(screen, activationCode);
  await screen.click('.headerMenuButton');
  // Waits until the page content has moved aside, which leaves the menu in view for the next
  // click.
  await screen.waitForFunction('document.getElementById("pagecontent").offsetLeft > 200');
  await screen.click('#home-mytrips-lk');
  await screen.waitForSelector('#loginWrapper.touchScroller:has-text("K7WQ2M")');

  // Recording starts once the list is on the screen, so requests from logging in don't count.
  const requestedUrls: string[] = [];
  page.on('request', (request) => requestedUrls.push(request.url()));
  await screen.getByText('K7WQ2M').hover();
  const { x = 0, y = 0 } = (await screen.getByText('K7WQ2M').boundingBox()) ?? {};
  await page.mouse.down();
  // Moves in ten steps, so that the application sees a drag and not a single jump.
  await page.mouse.move(x, y + 200, { steps: 10 });
  // Counts pressed elements with a changed opacity while the button is still down: an item that is
  // being dragged must not look tapped.
  const pressed = await screen.$$eval(
    ':active',
    (elements) => elements.filter((element) => getComputedStyle(element).opacity !== '1').length,
  );
  expect(pressed).toBe(0);
  await page.mouse.up();
  await expect.poll(() => requestedUrls.join()).toContain('/retrievePnrs?');
  // The drag must refresh the list without opening the trip under the pointer. This is checked
  // after the refresh request has been seen, when the button has already been released.
  expect(requestedUrls.join()).not.toContain('/retrieve?');
});

test('a query in the address is passed to the application in the frame, as if a link had been opened', async () => {
  const page = await visit(laptop, `?code=${activationCode}`);
  const field = page.frameLocator('iframe').locator(codeField);
  await field.waitFor();
  await expect.poll(() => field.inputValue()).toBe(activationCode);
  // The query must be gone from the address of the outer page.
  expect(page.url()).not.toContain('?');
});

test.for([
  { screen: 'a narrow window', options: { viewport: { width: 390, height: 844 } } },
  { screen: 'a tablet', options: { viewport: { width: 1180, height: 820 }, hasTouch: true, isMobile: true } },
])('$screen shows the application without a frame', async ({ options }) => {
  const page = await visit(options);
  await page.waitForSelector(codeField);
  // The list includes the main frame, so a length of 1 means that there is no inner frame.
  expect(page.frames()).toHaveLength(1);
});

test('a phone on the local network is redirected to https, and can log in there', async () => {
  const page = await visit({ viewport: { width: 390, height: 844 }, ignoreHTTPSErrors: true }, '', networkName);
  await page.waitForURL(/^https:/);
  await logIn(page, activationCode);
  // The application must use the https origin for its own requests too, not the http address that
  // was opened first.
  expect(await page.evaluate(() => JSONData.farmUrl)).toContain(new URL(page.url()).origin);
});

test('the example application marks and adds items, and has no unescaped output', async () => {
  const page = await visit({}, 'example/');
  const things = page.locator('li button');
  // Counting starts at 0, so this marks the charger. The shirts aren't touched, yet are expected
  // as packed, which gives 2 of 4 below.
  await things.nth(1).click();
  // The markup must come back as plain text in the list, which shows that the output is escaped.
  await page.fill('input', 'Socks & <b>shoes</b>');
  await page.keyboard.press('Enter');
  await expect.poll(() => things.allInnerTexts()).toHaveLength(4);
  expect((await things.allInnerTexts()).map((text) => text.replace(/\s+/g, ' ').trim())).toEqual([
    'Passport',
    'Charger packed',
    'Shirts packed',
    'Socks & <b>shoes</b>',
  ]);
  expect(await page.innerText('#page p')).toBe('2 of 4 packed');

  const folder = 'docs/example';
  const templates = ['packing/List.tpl', 'packing/ListStyle.tpl.css'].map((name) => resolve(folder, name));
  await compileTemplates(templates, { folder: resolve(folder) });
  expect(await findUnescapedExpressions(templates)).toEqual([]);
});
