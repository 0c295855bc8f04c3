/*
 * Books trips while the application and the booking site have different origins, on a phone and in
 * a mail client. A second server forwards its requests to the same sample site that the test
 * inspects, and two replaced scripts connect the page to it: one simulates the shell, the other
 * sets the address of the server. The server lives for the whole file, while the scripts and the
 * permitted origin are set up for each test, after the server has received its port.
 */
import { readFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { acceptHttps } from '#build/https';
import { root } from '#build/registry';
import { startLoopbackServer } from '#build/server';
import { findTraveller } from '#site/data/travellers';
import type { LocaleBridge, Plugins, Shell } from '#types/phone';
import { readPackage } from '../package';
import { type Application, createTestApplication } from './application';
import { openMailClient, signIn } from './mailClient';

/**
 * The second server uses HTTPS, and the browser must accept its certificate without a known
 * issuer.
 */
const application = createTestApplication({ ignoreHTTPSErrors: true });

/** The content security policy that the deployment guide recommends. */
const [policy] = /default-src [^`]+/.exec(readFileSync(join(root, 'docs/deployment.md'), 'utf8')) ?? [];

/**
 * Simulates a shell with the minimum of features. It has no HTTP client, so the web view sends all requests, and it
 * raises "deviceready" before the rest of the page is loaded.
 */
function simulateShell(contentPolicy: string): void {
  const rule = Object.assign(document.createElement('meta'), { content: contentPolicy });
  rule.httpEquiv = 'Content-Security-Policy';
  // A policy in a meta element applies from the moment it is added to the head, so it is added
  // before anything else is done.
  document.head.append(rule);
  const texts = { country: 'GB', language: 'en', displayName: 'en_GB', selectedLanguage: 'gb' };
  const locale: LocaleBridge = { available: true, ...texts, get() {} };
  const shell: Shell = { exec() {}, define() {} };
  const plugins: Partial<Plugins> = {
    preferences: { get: (names, callback) => callback?.(names.map(() => '')), set() {} },
    resources: {
      async get({ name, locale: folder }, callback) {
        callback(await (await fetch(`resources/${folder ?? 'en_GB'}/${name}.json`)).text());
      },
    },
  };
  // The globals must exist before "deviceready" is raised, because its listeners may use them at
  // once.
  Object.assign(globalThis, { locale, shell, plugins });
  document.dispatchEvent(new Event('deviceready'));
}

/**
 * The host of the booking site. It differs from the host of the package, so a browser treats them as different sites.
 */
let host: string;
/**
 * Does nothing until the server has started, so `afterAll` can call it even if the start has
 * failed.
 */
let close = (): void => {};

beforeAll(async () => {
  // Port 0 lets the system choose a free port. `application.site` is read for each request, so the
  // server needn't be restarted if a test gets another site.
  const server = await startLoopbackServer(0, (request, response) => application.site.handle(request, response));
  acceptHttps(server);
  host = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  close = () => {
    // Kept-alive connections would otherwise delay the end of `close`.
    server.closeAllConnections();
    server.close();
  };
});
afterAll(() => close());

beforeEach(async () => {
  const { site, page, address } = application;
  // The site must know the origin of the package, because the browser now sends cross-origin
  // requests.
  site.origins.push(new URL(address).origin);
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  // The function is inserted as source text and runs in the page. It can't use variables of this
  // module, so the policy is passed as a JSON literal. The assignment to `defaultURL` follows the
  // package's own settings and therefore replaces their value.
  const scripts = {
    'shell.js': `(${simulateShell})(${JSON.stringify(policy)})`,
    'settings.js': `${await readPackage('settings.js')}; defaultURL = '${host}/'`,
  };
  for (const [name, body] of Object.entries(scripts)) {
    await page.context().route(`**/${name}`, (route) => route.fulfill({ contentType: 'text/javascript', body }));
  }
});

async function book({ page, waitForPage }: Application): Promise<void> {
  await page.tap('#confirmButton button');
  await waitForPage('kormex/tripConfirmation');
}

test('a hotel can be added to a booked trip if the booking site has another origin', async () => {
  const { site } = application;
  await application.logInAs('AWHITFIELD');
  await application.addHotelTo('Canal museum workshop', 'amst');
  await book(application);
  expect(site.trips.find(({ name }) => name === 'Canal museum workshop')?.hotels).toHaveLength(2);
});

test('a package can be booked if the booking site has another origin', async () => {
  const { page, site } = application;
  const count = site.trips.length;
  await application.searchForPackages();
  await page.tap('.conditionsToAccept .onoffswitch');
  await page.tap('.buttonEnabled');
  await application.waitForPage('kormex/tripConfirmation');
  // The test doesn't fix how many trips a package adds, so it asks for growth and not for a
  // number.
  expect(site.trips.length).toBeGreaterThan(count);
});

test('flights can be booked in a mail client if the booking site has another origin', async () => {
  const { page, site } = application;
  const count = site.trips.length;
  await page.setViewportSize({ width: 1300, height: 800 });
  const pane = await openMailClient(application);
  await signIn(pane, findTraveller('AWHITFIELD').activationCode);
  await pane.waitForPage('kormex/search');
  await pane.planFlights();
  await pane.page.tap('#rightArrow button');
  await book(pane);
  expect(site.trips).toHaveLength(count + 1);
});
