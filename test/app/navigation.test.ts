/*
 * Moves through the application by menu, browser history, back button, push message and link, and
 * checks which page and URL result. All tests but the one about the settings without a login run
 * preparePages, which has to come after the start because it uses the application's class system
 * and controller. Pages are then loaded by their id, and each test waits for a page or message to
 * appear before it takes the next step.
 */
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();

/** Replaces two pages with simple ones, so that the tests don't depend on their content, and simulates a login. */
const preparePages = `
  for (const name of ['Contact', 'Settings']) {
    const macro_main = function () { this.__$write(name) };
    const $prototype = { __$initTemplate: () => true, macro_main };
    const $classpath = 'modules.kormex.templates.pages.' + name;
    Vanto.classDefinition({ $classpath, $extends: 'vanto.templates.Template', $prototype });
  }
  const user = { logged: true, traveller: true, firstName: 'Anna', lastName: 'Weber' };
  kormex.appCtrl.getCtrl().getUser = () => user;
  sessionStorage.setObject('siteParameters', {});
`;

test('the menu slides in beside the page, and closes after a tap on the page or on an entry', async () => {
  const { page } = application;
  await application.start();
  const isOpen = (): Promise<boolean> => page.evaluate('document.getElementById("sidemenu").offsetWidth > 200');
  await page.tap('.headerMenuButton');
  // The menu moves in gradually, so the test waits for the page's position instead of checking it
  // once.
  await page.waitForFunction('document.getElementById("pagecontent").offsetLeft > 290');
  // These are the entries without a login, so the check has to come before preparePages simulates
  // one.
  expect(await page.locator('.leftMenuActionLine').allInnerTexts()).toEqual(['Login', 'Demo', 'Settings']);
  // The open menu has pushed the page more than 290 pixels to the right, so a tap at 360 lands on
  // the part of the page that is still visible.
  await page.touchscreen.tap(360, 400);
  await page.waitForFunction('document.getElementById("pagecontent").offsetLeft === 0');
  expect(await isOpen()).toBe(false);

  await page.evaluate(preparePages);
  await page.evaluate("kormex.appCtrl.load('kormex/contact')");
  await page.keyboard.press('ContextMenu');
  await page.waitForFunction('document.getElementById("pagecontent").offsetLeft > 290');
  expect(await page.textContent('#left-menu-header')).toContain('Anna Weber');
  await page.tap('text=Settings');
  await application.waitForPage('kormex/settings');
  expect(await isOpen()).toBe(false);
});

test('the browser history leads back and forth through the pages, and to the login page after a logout', async () => {
  const { page } = application;
  await application.start();
  await page.evaluate(preparePages);
  for (const id of ['kormex/contact', 'kormex/settings']) {
    await page.evaluate(`kormex.appCtrl.load('${id}')`);
    await application.waitForPage(id);
  }
  await page.evaluate('history.back()');
  await application.waitForPage('kormex/contact');
  expect(await page.innerText('#central-page')).toBe('Contact');
  expect(page.url()).toContain('#kormex/contact');
  await page.goForward();
  await application.waitForPage('kormex/settings');
  // Simulates the logout. The history entry behind the settings is the contact page, but without a
  // user the application must show the login page and change the URL to match.
  await page.evaluate('kormex.appCtrl.getCtrl().getUser = () => null');
  await page.evaluate('history.back()');
  await application.waitForPage('kormex/login');
  expect(page.url()).toContain('#kormex/login');
});

test("the browser's back button works like the phone's: it closes a dialog, and asks before leaving the application", async () => {
  const { page } = application;
  // Gives the browser a page to return to, so that leaving the application can be observed at the
  // end.
  await page.goto('data:text/plain,before');
  await application.start();
  await page.evaluate(preparePages);
  await page.evaluate("kormex.appCtrl.load('kormex/contact')");
  await application.waitForPage('kormex/contact');
  await page.evaluate("kormex.appCtrl.load('kormex/login')");
  await application.waitForPage('kormex/login');
  // Counts the events of the phone's back button, which the application is expected to raise when
  // the browser goes back.
  await page.evaluate("presses = 0; document.addEventListener('backbutton', () => presses++)");
  const question = page.locator('.popupYesNoQuestionDialog');
  // The numbers are the open questions after each press: the first press asks, the second closes
  // the question, and the third asks again. The URL must stay on the login page throughout,
  // although the browser has gone back each time.
  for (const [index, questions] of [1, 0, 1].entries()) {
    await page.goBack();
    await page.waitForFunction(`presses === ${index + 1}`);
    expect([await question.count(), new URL(page.url()).hash]).toEqual([questions, '#kormex/login']);
  }
  await page.tap('.popupYesNoQuestionYesBtn');
  await page.waitForURL('data:text/plain,before');
});

test('going back to the settings without a login restores their URL', async () => {
  const { page } = application;
  await application.start();
  // No user is simulated here, because the settings are also available without a login.
  for (const id of ['kormex/settings', 'kormex/login']) {
    await page.evaluate(`kormex.appCtrl.load('${id}')`);
    await application.waitForPage(id);
  }
  await page.evaluate('history.back()');
  await application.waitForPage('kormex/settings');
  expect(page.url()).toContain('#kormex/settings');
});

test('a page that fails to load shows a message, and other pages still open', async () => {
  const { page } = application;
  await application.start();
  await page.evaluate(preparePages);
  // The errors belong to the three pages in the loop below: the blocked hotel script, the template
  // of the about page, and an id that the application doesn't know.
  expectErrors(
    'kormex-hotel.js',
    'ShopperLoader',
    /pages.About/,
    'Page Engine dependencies',
    'Unable to retrieve page kormex/unknown',
  );
  await page.context().route('**/kormex-hotel.js', (route) => route.abort());
  for (const id of ['kormex/hotel/multi', 'kormex/about', 'kormex/unknown']) {
    await page.evaluate(`kormex.appCtrl.load('${id}')`);
    await page.waitForSelector("text=This page can't be opened right now");
    // The message must be closed in each round, or the next round would find the old one and pass
    // without waiting for its own.
    await page.evaluate("kormex.appCtrl.getCtrl().raiseEvent({ name: 'close.message' })");
  }
  await page.evaluate("kormex.appCtrl.load('kormex/contact')");
  await application.waitForPage('kormex/contact');
});

test('a push message opens the settings, and a link opens its trip', async () => {
  const { page } = application;
  await application.start();
  await page.evaluate(preparePages);
  await page.evaluate(`onNotification('{"type":"CONF"}')`);
  await application.waitForPage('kormex/settings');
  // The link carries the surname as firstName and the first name as lastName. The application has
  // to swap them, so the expected call contains Anna as firstName and Weber as lastName.
  const trip = { recLoc: 'ABCDEF', firstName: 'Weber', lastName: 'Anna' };
  // The function runs in the browser and can't see the test's variables, so the link is passed as
  // an argument. The calls are returned right after handleOpenURL, so both must happen before it
  // returns.
  const controllerCalls = await page.evaluate(
    (link) => {
      const controller = kormex.appCtrl.getCtrl();
      const calls: unknown[] = [];
      controller.retrievePnr = (input: unknown) => calls.push(input);
      controller.checkOpenUrlStatus = () => calls.push('checked');
      handleOpenURL(link);
      return calls;
    },
    `korm://open?pnrData=${JSON.stringify(trip)}&x=1`,
  );
  expect(controllerCalls).toEqual([{ recLoc: 'ABCDEF', firstName: 'Anna', lastName: 'Weber' }, 'checked']);
});
