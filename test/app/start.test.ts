/*
 * Checks how the application starts, from the splash screen to the first page, including starts
 * where texts, program bundles or the network are missing. Routes and init scripts have to be in
 * place before `start`, since they act on what the page loads. `startLoggingIn` holds the
 * application in its automatic login, so that the splash screen can be measured. The tests with
 * failing requests announce the expected browser errors first.
 */
import { expect, test } from 'vitest';
import { findTraveller } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();

/**
 * Records whether the splash screen is visible when the application controller is created, and what is ready when the
 * controller's start-up callback runs.
 */
const watchStart = `kormex = {
  set appCtrl(controller) {
    Object.defineProperty(this, 'appCtrl', { value: controller, writable: true });
    const { init } = controller;
    const splash = document.getElementById('splashImage').checkVisibility();
    controller.init = (page, callback) => init.call(controller, page, () => {
      started = { splash, controller: !!controller.getCtrl(), page: !!document.getElementById('central-page') };
      callback();
    });
  },
}`;

test('the splash screen is followed by the login page, and nothing is loaded from other hosts', async () => {
  const { page } = application;
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  // The script must define `kormex` before the application does, because its setter catches the
  // first assignment of `appCtrl`. The setter then replaces itself with a plain property, so later
  // reads return the controller.
  await page.addInitScript(watchStart);
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  await application.waitForPage('kormex/login');
  expect(await page.textContent('#page-title')).toContain('Login');
  expect(page.url()).toBe(`${application.address}#kormex/login`);
  expect(await page.evaluate('started')).toEqual({ splash: true, controller: true, page: true });
  expect(await page.evaluate('document.scrollingElement.scrollWidth')).toBe(390);
  // URLs such as `data:` have an empty host, which is filtered out because they cause no network
  // traffic.
  expect([...hosts].filter(Boolean)).toEqual([new URL(application.address).host]);
});

/** Starts an activated application whose automatic login gets no response. */
async function startLoggingIn(): Promise<void> {
  const { page } = application;
  const device = { ssoStatus: 'Y', language: 'GB', homeCommunity: 'NORDTRIP', deviceIdCode: 'D1' };
  await page.addInitScript(
    (record) => localStorage.setItem('activationData', record),
    JSON.stringify({ farmUrl: new URL(application.address).host, ...device }),
  );
  // The handler neither answers nor continues the request, so the login stays pending and the
  // splash screen stays in place.
  await page.context().route('**/mobileLogin**', () => {});
  await application.start();
}

test('the splash screen covers the page while the application logs in automatically', async () => {
  const { page } = application;
  await startLoggingIn();
  expect(await page.locator('#splash').boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 700 });
});

test.each([
  [320, 568],
  [1366, 768],
])('in a %i by %i window, both splash screens show the whole picture and centre the spinner', async (width, height) => {
  const { page } = application;
  const expectCentred = async (picture: string, spinner: string): Promise<void> => {
    expect(await page.locator(picture).boundingBox()).toEqual({ x: 0, y: 0, width, height });
    expect(await page.locator(picture).evaluate((image) => getComputedStyle(image).objectFit)).toBe('contain');
    // The offset of 10 is half of a spinner of 20 pixels. In the window of 320 by 568, its corner
    // is expected at x = 150 and y = 274.
    expect(await page.locator(spinner).boundingBox()).toMatchObject({ x: width / 2 - 10, y: height / 2 - 10 });
  };
  await page.setViewportSize({ width, height });
  const scripts = /\/(start|first-page)\.js$/;
  // With a stub that does nothing in place of the start scripts, the page keeps its first splash
  // screen. The route is removed before `startLoggingIn`, which needs the real scripts to reach
  // the second one.
  await page.route(scripts, (route) => route.fulfill({ body: 'KormexApp = { initialize() {} }' }));
  await page.goto(application.address);
  await expectCentred('#splashImage', '#layout > img');

  await page.unroute(scripts);
  await startLoggingIn();
  await expectCentred('#splash', '#androidSplash .wheel');
});

test('if the text files cannot be loaded, the application is shown in English', async () => {
  const { page } = application;
  expectErrors('status of 404', 'There is no resource file');
  await page.context().route('**/resources/**', (route) => route.fulfill({ status: 404 }));
  await application.start();
  expect(await page.textContent('#page-title')).toContain('Login');
  await application.submitLogin();
  await page.waitForSelector('text="(350004)"');
  await application.logInAs('AWHITFIELD');
  await page.waitForSelector('text=Harbour terminal review');
});

test('the SQL store is loaded soon after the first page, and works offline', async () => {
  const { page } = application;
  // The wait is set up before the start so that the response can't be missed. The clock is also
  // installed first, so that the page's timers follow it and ten seconds can be skipped.
  const program = page.waitForResponse('**/sqlite3.wasm');
  await page.clock.install();
  await application.start();
  await application.waitForPage('kormex/login');
  await page.clock.fastForward(10_000);
  // The response arrives before its body is complete, and going offline in between would break off
  // the download.
  await (await program).finished();
  await page.context().setOffline(true);
  await application.waitForStore();
});

test.each(['pages', 'core'])('a login requests the bundle "%s" again after it failed to load', async (name) => {
  const { page } = application;
  expectErrors('status of 503', 'cannot be loaded');
  const bundle = `**/kormex-${name}.js`;
  await page.context().route(bundle, (route) => route.fulfill({ status: 503 }));
  await application.start();
  await application.submitLogin({ activationCode: findTraveller('EBRANDT').activationCode });
  await application.closeMessage();
  await page.context().unroute(bundle);
  // Without arguments, the form is submitted as it stands, still holding the activation code from
  // the first attempt. The route is gone by now, so a new request for the bundle can succeed.
  await application.submitLogin();
  await application.waitForPage('kormex/search');
});
