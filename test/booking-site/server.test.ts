/*
 * Tests the site over HTTP, with the framework's own request manager running in a browser. Server
 * and browser start once, while each test gets a new site and a new browser context. `submit`
 * sends an action and returns the processed response, `requestModel` also requires that the
 * transport succeeded and returns the model, and `logIn` builds on both. Errors that the site
 * reports are part of the model, whereas failed requests only show in the result of `submit`.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { createFileHandler, startLoopbackServer } from '#build/server';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { getCompanyCode } from '#site/data/sites';
import { activationCode, password, type Traveller, travellers } from '#site/data/travellers';
import type { Site } from '#site/site';
import { expectErrors } from '#test/errors';
import { readPackage } from '#test/package';
import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { launchBrowser, openPage } from '../browser';
import { createTestSite } from './testSite';

const scripts = ['shell.js', 'plugins.js', 'vanto-templates-core.js', 'kormex-statics.js'];
/**
 * The empty icon keeps the browser from requesting one from the server. The title becomes "ready"
 * once the scripts have reported the device as ready, and `openDevice` waits for that.
 */
const blankPage = `<!doctype html><title>Site</title><link rel="icon" href="data:,"><body>${scripts.map((name) => `<script src="${name}"></script>`).join('')}
<script>document.addEventListener('deviceready', () => { document.title = 'ready'; });</script>`;

let site: Site;
let server: Server;
let browser: Browser;
let address: string;
let context: BrowserContext;
let page: Page;

beforeAll(async () => {
  const findFile = createFileHandler(async (path) => (path === 'index.html' ? blankPage : readPackage(path)));
  // The arrow function reads `site` at each request. The server can so start before the first site
  // exists, and later serves the current test's site without a restart.
  server = await startLoopbackServer(0, (request, response) => site.handle(request, response), findFile);
  // The server was started with port 0, so the actual port is only known from its address.
  address = `localhost:${(server.address() as AddressInfo).port}`;
  browser = await launchBrowser();
});
afterAll(async () => {
  await browser.close();
  server.close();
});

const setFault = (fault: string): Promise<unknown> => fetch(`http://${address}/faults/${fault}`);

/**
 * The default page is looked up at each call, so it is the page of the current test. The values
 * stay set in that page until they are overwritten.
 */
const setParameters = (parameters: Record<string, string>, on = page): Promise<void> =>
  on.evaluate((entries) => {
    for (const [name, value] of entries) vanto.modules.RequestMgr.addParam(name, value);
  }, Object.entries(parameters));

/** Opens a page on a separate device, and configures the framework's request manager as the application does. */
async function openDevice(): Promise<{ context: BrowserContext; page: Page }> {
  const opened = await openPage(browser);
  await opened.goto(`http://${address}/`);
  await opened.waitForFunction("document.title === 'ready'");
  await opened.evaluate(async (host) => {
    vanto.core.IO._getTransport = () => 'vanto.core.transport.XHR';
    const implementation = 'modules.kormex.KormExPatternURLCreationImpl';
    // The escaped placeholders remain in the text for the framework to fill in for each action.
    // Only the host is inserted here.
    const args = [`https://${host}/korm/qvb/\${moduleName}/\${actionName}`];
    vanto.core.AppEnvironment.setEnvironment({ urlService: { implementation, args } });
    const classes = ['vanto.modules.RequestMgr', implementation];
    await new Promise((oncomplete, onerror) => Vanto.load({ classes, oncomplete, onerror }));
  }, address);
  // These are starting values: `logIn` replaces the site and the language with those of the
  // traveller.
  await setParameters({ SITE: '6ADA6ADA', LANGUAGE: 'GB', OCTX: 'MOBILE' }, opened);
  return { context: opened.context(), page: opened };
}

beforeEach(async () => {
  // The site is replaced before the page opens, so that no request of the new page reaches the
  // site of the previous test.
  site = createTestSite();
  ({ context, page } = await openDevice());
});
afterEach(() => context.close());

/** Sends a server action with the framework's request manager. */
const submit = (actionName: string, data: object, from = page): Promise<ProcessedResponse> =>
  from.evaluate(
    ([name, input]) =>
      new Promise((resolve) => {
        const request = { moduleName: 'modules.kormex', actionName: name as string };
        vanto.modules.RequestMgr.submitJsonRequest(request, input, resolve);
      }),
    [actionName, data] as const,
  );

interface Model {
  errors: ServerMessage[] | null;
  [key: string]: unknown;
}

async function requestModel(actionName: string, data: object = {}, from = page): Promise<Model> {
  const { response, error } = await submit(actionName, data, from);
  // Stops the test at a failed transport, which would otherwise show up as a confusing difference
  // in the model.
  expect(error).toBe(undefined);
  return (response as { model: Model }).model;
}

/**
 * Returns undefined if the model has no errors, so success is checked with `toBe(undefined)` and
 * not with an empty list.
 */
const readCodes = ({ errors }: Model): unknown[] | undefined => errors?.map(({ code }) => code);

/** Contains characters that would break the form data of a request if they weren't escaped. */
const deviceIdCode = 'a b&c="%+'.padEnd(64, '0');
/**
 * The undefined values overwrite the defaults in `logIn`, and the fields are then left out of the
 * request.
 */
const automatic = { isAutologin: 'TRUE', rememberMe: undefined, password: undefined };

/**
 * By default this is a login with the correct password that asks to be remembered. `changes` is
 * applied last and can replace each field, and `action` allows the same data to confirm a second
 * login.
 */
async function logIn(
  { loginName, site: SITE, language }: Traveller,
  changes = {},
  from = page,
  action = 'mobileLogin',
): Promise<Model> {
  await setParameters({ SITE, LANGUAGE: language }, from);
  const device = { deviceIdCode, language, site: getCompanyCode(SITE), selectedCommunity: SITE };
  const input = { isAutologin: 'FALSE', rememberMe: 'TRUE', loginName, password, ...device, ...changes };
  // The conversion to JSON and back drops fields that are undefined. An automatic login so sends
  // no password field at all, rather than an empty one.
  return requestModel(action, JSON.parse(JSON.stringify(input)), from);
}

const names = { firstName: 'Anna', lastName: 'Whitfield' };

/**
 * Depends on the order of the list of travellers: another order would give these names to other
 * people.
 */
const [anna, julien, marcus, sofia] = travellers;

test('after the activation, a device can log in without a password and load the trips in the same session', async () => {
  expect(readCodes(await requestModel('activate', { activationCode: 'UNKNOWN123' }))).toEqual(['302']);
  expect(await requestModel('activate', { activationCode })).toMatchObject({ farmUrl: address });
  const activation = await requestModel('newActivation', { activationCode, deviceIdCode });
  expect(activation).toMatchObject({ loginName: anna.loginName, siteCode: anna.site, ssoStatus: 'Y' });

  // The activation makes the device known but doesn't log anyone in, so the trips are still
  // refused here.
  expect(readCodes(await requestModel('getPnrsList', { category: 'PLANNED' }))).toEqual(['3001']);
  expect(await logIn(anna, automatic)).toMatchObject({ user: { firstName: 'Anna', logged: true } });
  const { pnrsList } = await requestModel('getPnrsList', { category: 'PLANNED' });
  const [{ recordLocator, itinerary }] = pnrsList as {
    recordLocator: string;
    itinerary: { departureDateTime: number };
  }[];
  expect(itinerary.departureDateTime).toBeGreaterThan(Date.now());

  // This request goes through the native plugin instead of the request manager and gives an empty
  // session. The answer must still carry the request manager's session id, which shows that both
  // share one session. Without the plugin the promise would never be resolved, and the test would
  // time out.
  const read = page.evaluate(
    ([host, recLoc]) =>
      new Promise((resolve) => {
        const url = `https://${host}/korm/qvb/kormex/retrieve`;
        const request = { url, session: '', action: 'retrieve', siteCode: 'NORDMAIN', language: 'GB', octx: 'MOBILE' };
        plugins?.nativeHttpRequest?.post(request, { recLoc, firstName: 'Anna', lastName: 'Whitfield' }, resolve);
      }),
    [address, recordLocator],
  );
  const { session } = await page.evaluate(() => ({ session: vanto.modules.RequestMgr.session.id }));
  expect(await read).toMatchObject({
    frameworkInfo: { session: { id: session } },
    data: { model: { recLoc: recordLocator } },
  });
});

test('after one login with the correct password, a device can log in automatically', async () => {
  const { loginName } = julien;
  // The same automatic login fails here and succeeds at the end. What makes the difference is the
  // login with the password in between, which the logout doesn't undo.
  expect(readCodes(await logIn(julien, automatic))).toEqual(['117230']);
  expect(readCodes(await logIn(julien, { password: 'guess' }))).toEqual(['117200']);
  expect(await logIn(julien)).toHaveProperty('user');
  await requestModel('locout', { loginName });
  expect(readCodes(await requestModel('mobileKeepAlive'))).toEqual(['3001']);
  expect(await logIn(julien, automatic)).toHaveProperty('user');
});

test('a traveller has only one session: a login on a second device must be confirmed, and ends the first session', async () => {
  await logIn(sofia);
  // The second page has its own browser context, so it doesn't share cookies with the first.
  const other = await openDevice();
  expect(readCodes(await logIn(sofia, {}, other.page))).toEqual(['117201']);
  // The same data is sent with another action, which confirms that the first session may be ended.
  expect(await logIn(sofia, {}, other.page, 'mobileSessionDuplicated')).toHaveProperty('user');
  expect(readCodes(await requestModel('mobileKeepAlive'))).toEqual(['3001']);
  expect(readCodes(await requestModel('mobileKeepAlive', {}, other.page))).toBe(undefined);
  // `afterEach` only closes the context of the first page.
  await other.context.close();
});

test('an approver can open the trips that await approval, and other travellers cannot', async () => {
  await logIn(marcus);
  const { pnrsList } = await requestModel('getPnrsList', { category: 'REQUESTING_APPROVAL' });
  const [{ recordLocator: recLoc }] = pnrsList as { recordLocator: string }[];
  // The trip of Moreau may be anywhere in the list, while the first trip is the one opened below.
  expect(pnrsList).toContainEqual(expect.objectContaining({ lastName: 'Moreau', expiryDate: expect.any(String) }));
  expect(await requestModel('retrieve', { recLoc, ...names })).toHaveProperty('approvalExpiryDate');
  await requestModel('locout', { loginName: marcus.loginName });
  // Sofia uses the same page as Marcus, so he is logged out first, and she sends a device code of
  // her own.
  await logIn(sofia, { deviceIdCode: '1'.repeat(64) });
  expect(readCodes(await requestModel('retrieve', { recLoc, ...names }))).toEqual(['8107']);
});

test.each([
  ['error', { code: 500, type: 'HTTPERROR' }],
  ['nothing', { type: 'TYPEERROR' }],
  ['broken', { type: 'TYPEERROR' }],
])('the fault "%s" makes the chosen action fail, and no other action', async (fault, messageBean) => {
  // Only this fault answers with status 500, so the error text is announced for this row alone.
  if (fault === 'error') expectErrors('status of 500');
  await setFault(`${fault}?action=mobileKeepAlive`);
  expect(await submit('mobileKeepAlive', {})).toMatchObject({ error: true, errorData: { messageBean } });
  // The fault is still set for `mobileKeepAlive` when this other action succeeds.
  expect(await requestModel('activate', { activationCode })).toHaveProperty('farmUrl');
});

test('demo mode loads its responses from the package, and sends no requests to the booking site', async () => {
  const requestedPaths: string[] = [];
  // The listener is added before the first action, so that no request is missed.
  page.on('request', (request) => requestedPaths.push(new URL(request.url()).pathname));
  await page.evaluate(() => {
    Object.assign(globalThis, { kormex: { appCtrl: { mockRail: true, mockCar: true } } });
    vanto.core.IOFiltersMgr.addFilter('modules.kormex.io.RequestFilter');
  });
  expect(await requestModel('mobileLogin')).toMatchObject({ user: { logged: true } });
  expect((await requestModel('getPnrsList', { category: 'PLANNED' })).pnrsList).not.toHaveLength(0);
  expect(await requestModel('retrieve', { recLoc: 'ANY' })).toMatchObject({ numberOfRail: 1, cars: null });
  expect(await requestModel('ignoreTripPlan')).toMatchObject({ errors: null });
  // Only paths of the booking site count, because the demo responses may themselves be loaded from
  // the server as files.
  expect(requestedPaths.filter((path) => path.includes('/korm/'))).toEqual([]);
});

test('error texts are returned in the requested language, and a path in place of the language is ignored', async () => {
  const read = async (query: string) => (await fetch(`http://${address}/errors;jsessionid=7?${query}`)).json();
  const french = await read('ERR=350004&ERR=1022&SITE=NORDMAIN&LANGUAGE=FR');
  // JavaScript lists integer keys in ascending order, so 1022 comes first although it was
  // requested second.
  expect(Object.keys(french)).toEqual(['1022', '350004']);
  expect(french[350004]).toMatchObject({ localizedMessage: 'Ce champ est obligatoire. (350004)', type: 'E' });
  const other = await read('ERR=350004&LANGUAGE=../resources/fr');
  expect(other[350004].localizedMessage).toBe('This field is mandatory. (350004)');
});

test('the image that transmits usage records can be loaded over https', async () => {
  const width = await page.evaluate(async (host) => {
    const image = Object.assign(new Image(), { src: `https://${host}/js/urchin/__utm.gif?action=MOB_Login` });
    // `decode` rejects if the image can't be loaded or read, so the test fails here and not only
    // at the width.
    await image.decode();
    return image.naturalWidth;
  }, address);
  expect(width).toBe(1);
});
