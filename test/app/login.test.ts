/*
 * Logs in through the application's own form, with an activation code or a password, and checks
 * which requests are sent, what is stored on the device and how failures are handled. The tests
 * inside describeTransports receive the request type that they should see, and the application is
 * started before each of them. The last test stands outside that group and starts the application
 * itself.
 */
import { beforeEach, expect, test } from 'vitest';
import { activationCode, password } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const { sentRequests, listSentActions, setFault, restart, submitLogin, closeMessage } = application;

describeTransports(application, (type) => {
  beforeEach(() => application.start());

  test('an activation code leads to the trip list, and the next start logs in without any input', async () => {
    const { page } = application;
    await submitLogin({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    // Only the first four actions are compared, because the application may send more once the
    // trip list is open.
    expect(listSentActions().slice(0, 4)).toEqual(['activate', 'newActivation', 'mobileLogin', 'getPnrsList']);
    expect(sentRequests.every((request) => request.type === type)).toBe(true);

    // The array is emptied in place because the application's helpers share it. After that it
    // contains only what the restart causes.
    sentRequests.length = 0;
    await restart();
    await application.waitForPage('kormex/pnrsList');
    await page.waitForSelector('text=Harbour terminal review');
    expect(listSentActions().slice(0, 2)).toEqual(['mobileLogin', 'getPnrsList']);
    expect(await page.locator('#androidSplash').isVisible()).toBe(false);
  });

  test('a typed password is sent once and not stored', async () => {
    const { page } = application;
    const lines: string[] = [];
    // The listener is added before the password is typed, so that a console message during the
    // login can't be missed.
    page.on('console', (message) => lines.push(message.text()));
    await submitLogin({ activationCode: 'R7CVX3LN5D', userId: 'jmoreau', password });
    await application.waitForPage('kormex/pnrsList');
    expect(sentRequests.filter(({ data }) => data.includes(password)).map(({ action }) => action)).toEqual([
      'mobileLogin',
    ]);
    expect(await page.evaluate('JSON.stringify(kormex.appCtrl.getCtrl().getIsDirect())')).not.toContain(password);
    await restart();
    await application.waitForPage('kormex/pnrsList');
    // The request from the typed login is still in the list, so the search goes backwards to find
    // the one that the restart sent.
    expect(sentRequests.findLast(({ action }) => action === 'mobileLogin')?.data).toContain('"isAutologin":"TRUE"');

    const stored = await page.evaluate(async () => {
      // The second argument of transaction is its error callback. Without it, a failed transaction
      // would leave this promise pending.
      const rows = await new Promise((resolve, reject) => {
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction((transaction) => {
          transaction.executeSql('SELECT * FROM TRIPLIST', [], (_transaction, result) => resolve(result.rows.item(0)));
        }, reject);
      });
      return JSON.stringify([rows, { ...localStorage }, { ...sessionStorage }]);
    });
    // These two checks prove that the database row and the storage were really read. On empty
    // data, the check for the password would pass without meaning anything.
    expect(stored).toContain('JMOREAU');
    expect(stored).toContain('phone.preferences');
    expect(stored).not.toContain(password);
    expect(lines.join()).not.toContain(password);
  });

  test.each(['error', 'nothing', 'broken'])('a login that fails with "%s" can be repeated', async (fault) => {
    const { page } = application;
    if (fault === 'error') expectErrors('status of 500');
    await setFault(fault);
    await submitLogin({ userId: 'slindgren', password });
    await page.waitForSelector('.errorDialog');
    expect(await page.locator('#loader').isVisible()).toBe(false);
    await closeMessage();
    await setFault();
    await submitLogin();
    await application.waitForPage('kormex/pnrsList');
  });
});

test('markup in names is shown as text', async () => {
  const { page } = application;
  const dialogs: string[] = [];
  // Once a page has a dialog listener, Playwright no longer dismisses dialogs by itself, so the
  // listener must do it or the page would hang.
  page.on('dialog', (dialog) => {
    dialogs.push(dialog.message());
    return dialog.dismiss();
  });
  await application.start();
  await setFault('markup');
  await submitLogin({ activationCode });
  await application.waitForPage('kormex/pnrsList');
  await page.tap('.headerMenuButton');
  expect(await page.textContent('#left-menu-header')).toContain('<img src=x onerror=alert(1)>');
  expect(dialogs).toEqual([]);
});
