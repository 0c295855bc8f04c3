/*
 * Drives the application in a browser by keyboard and checks what a screen reader user would meet:
 * the focused element, the announced messages, and the barriers that `findAccessibilityProblems`
 * reports. The tests share one application object, but each gets a new page and booking site. Most
 * keyboard steps go through `press`, which returns the element focused afterwards, so each
 * expectation depends on the focus left by the step before.
 */
import { expect, test } from 'vitest';
import { findTraveller, password } from '#site/data/travellers';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';

const application = createTestApplication();

/** Returns the role, name and states of the focused element, such as `button "More information" [expanded]`. */
async function readFocus(): Promise<string> {
  const snapshot = await application.page.locator(':focus').ariaSnapshot();
  // Takes the first line of the snapshot, removes the leading dash and everything from the first
  // colon. For example, `- textbox "Assignment tag": abc` becomes `textbox "Assignment tag"`, so a
  // typed value doesn't affect the comparison.
  return snapshot.split('\n')[0].replace(/^- '?|:.*$/g, '');
}

async function press(...keys: string[]): Promise<string> {
  for (const key of keys) await application.page.keyboard.press(key);
  return readFocus();
}

const readAnnouncements = (): Promise<string[]> => application.page.locator('#announcements p').allTextContents();

test('a traveller can get from the activation to the trip list by keyboard alone', async () => {
  // `application.page` is replaced before each test, so it has to be read inside the test and not
  // at the top of the file.
  const { page } = application;
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  expect(await readFocus()).toBe('heading "Login" [level=1]');
  expect(await press('Tab', 'Space')).toBe('button "More information" [expanded]');
  expect(await press('Tab')).toBe('textbox "Assignment tag"');
  await page.keyboard.type('WRONGCODE1');
  expect(await press('Tab', 'Tab', 'Tab')).toBe('button "Login"');
  await page.keyboard.press('Enter');
  await page.getByRole('alertdialog', { name: 'The activation code provided is invalid' }).waitFor();
  // The array elements are awaited in order. The focus starts on "OK" and must stay there in both
  // directions, since Tab may not leave the open dialog.
  expect([await readFocus(), await press('Tab'), await press('Shift+Tab')]).toEqual(Array(3).fill('button "OK"'));
  expect(await press('Enter')).toBe('button "Login"');

  // Three steps back from the button lead to the first field. Reaching a field by keyboard selects
  // its text, so the typing below replaces the wrong code.
  await press('Shift+Tab', 'Shift+Tab', 'Shift+Tab');
  for (const text of [findTraveller('JMOREAU').activationCode, 'JMOREAU', password]) {
    await page.keyboard.type(text);
    await page.keyboard.press('Tab');
  }
  // The login page is still in English here. The language changes to that of the traveller only
  // after the login.
  expect(await page.getAttribute('html', 'lang')).toBe('en-US');
  await page.keyboard.press('Space');
  await application.waitForPage('kormex/pnrsList');
  expect([await readFocus(), await page.getAttribute('html', 'lang')]).toEqual(['heading "Voyages" [level=1]', 'fr']);
  expect(await press('Tab')).toBe('tab "Voyages à venir" [selected]');
  // Only the start of the name is compared, because the button's text goes on after the route.
  expect(await press('ArrowRight', 'Tab')).toMatch(/^button "Paris > Nice/);
});

test('the menu cannot be focused while it is closed, nor the page while the menu is open', async () => {
  const { page } = application;
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  // Focusing an element that can't take the focus does nothing, so the heading must keep it.
  await page.focus('#home-settings-lk');
  expect(await readFocus()).toBe('heading "Login" [level=1]');
  expect(await press('Shift+Tab')).toBe('button "Menu"');
  const stops = [await press('Enter')];
  // Enter has put the focus on the first entry. Four more steps pass the other three and must wrap
  // around to the first, which shows that the focus can't reach the page behind the menu.
  for (let count = 0; count < 4; count++) stops.push(await press('Tab'));
  expect(stops).toEqual(['Login', 'Demo', 'Settings', 'Close', 'Login'].map((name) => `button "${name}"`));
  expect(await press('Escape')).toBe('button "Menu"');
  // The menu opens with the focus on "Login", so two steps lead to "Settings".
  await press('Enter', 'Tab', 'Tab');
  await page.keyboard.press('Enter');
  await application.waitForPage('kormex/settings');
  expect(await readFocus()).toBe('heading "Settings" [level=1]');
});

test('Escape closes the open menu first, and goes back only when it is pressed again', async () => {
  const { page } = application;
  await application.logInAndOpen('kormex/contact');
  // The undeclared `backs` becomes a global variable of the page, so the later `evaluate` calls
  // can read it.
  await page.evaluate("backs = 0; document.addEventListener('backbutton', () => backs++)");
  await press('Shift+Tab', 'Enter');
  expect([await press('Escape'), await page.evaluate('backs')]).toEqual(['button "Menu"', 0]);
  await page.keyboard.press('Escape');
  expect(await page.evaluate('backs')).toBe(1);
});

test('field errors, the loader and the offline banner are each announced to screen readers once', async () => {
  const { page } = application;
  const raise = (event: object) => page.evaluate(`kormex.appCtrl.getCtrl().raiseEvent(${JSON.stringify(event)})`);
  await application.start();
  // The messages of the event are joined by a line break. The same event without messages, raised
  // next, announces "Loading" instead.
  await raise({ name: 'search.loading', messages: ['LHR', 'One way'] });
  expect(await readAnnouncements()).toEqual(['LHR\nOne way']);
  await raise({ name: 'search.loading' });
  expect(await readAnnouncements()).toEqual(['Loading']);
  await raise({ name: 'search.loaded' });
  await application.submitLogin();
  expect(await readAnnouncements()).toEqual(['This field is mandatory. (350004)']);
  expect(await page.getAttribute('#kormex-login-activationCode', 'aria-invalid')).toBe('true');

  await application.waitForStore();
  await page.context().setOffline(true);
  const line = await page.waitForSelector('#announcements p:has-text("No data connection")');
  // This event renders the page's banner again. The element found above must survive that, because
  // a replaced line would be announced a second time.
  await raise({ name: 'refresh.Iscroller' });
  expect(await line.evaluate(({ isConnected }) => isConnected)).toBe(true);
});

test('findAccessibilityProblems reports a button without a name, text with low contrast and a small tap target', async () => {
  const { page } = application;
  // The button has no text and is only 30 pixels high, and the grey has a contrast of about 2.8 to
  // 1 on white, below the usual minimum of 4.5 to 1. This content replaces the page, so the
  // application needn't be started.
  await page.setContent('<button style="width: 44px; height: 30px"></button><p style="color: #999">Nice</p>');
  const found = (await findAccessibilityProblems(page)).map((barrier) => barrier.split(':')[0]);
  expect(found).toEqual(expect.arrayContaining(['button-name', 'color-contrast', 'small']));
});

test('the login, trip list, information and settings pages have no accessibility barriers', async () => {
  const { page } = application;
  await application.start();
  expect(await findAccessibilityProblems(page)).toEqual([]);
  await application.logInAs('AWHITFIELD');
  expect(await findAccessibilityProblems(page)).toEqual([]);
  for (const id of ['contact', 'privacy', 'demoPage', 'settings']) {
    await page.evaluate(`kormex.appCtrl.load('kormex/${id}')`);
    await application.waitForPage(`kormex/${id}`);
    // The id is the message of the assertion, so a failure names the page on which the barrier was
    // found.
    expect(await findAccessibilityProblems(page), id).toEqual([]);
  }
  // The loop ends on the settings page, which has this button. Its dialog must put the focus on
  // "No", so that a hasty Enter doesn't confirm.
  await page.tap('.btnReset');
  expect([await readFocus(), await findAccessibilityProblems(page)]).toEqual(['button "No"', []]);
});

test('the cards of the settings page grow with larger text, so that none of it is cut off', async () => {
  const { page } = application;
  await application.logInAndOpen('kormex/settings');
  await page.evaluate("document.documentElement.style.textSizeAdjust = '200%'");
  const parts = await page
    .locator('.card, .jSessionIdTextArea')
    .evaluateAll((elements) => elements.map(({ clientHeight, scrollHeight }) => scrollHeight - clientHeight));
  // Each number is the height of the content that doesn't fit into its element. The fixed length
  // also makes the test fail if one of the three elements is missing.
  expect(parts).toEqual([0, 0, 0]);
});
