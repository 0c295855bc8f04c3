/*
 * Checks what remains on a device when its user changes: after an expired session, after a reset,
 * and when somebody else logs in on the settings page. The first two cases run once for each
 * transport, with the application started before each test. The requests recorded by the
 * application's helpers show whether a login or logout took place.
 */
import { beforeEach, expect, test } from 'vitest';
import { password } from '#site/data/travellers';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const {
  sentRequests,
  listSentActions,
  restart,
  submitLogin,
  logInAndOpen,
  openMenuEntry,
  closeMessage,
  simulateIdleTime,
} = application;

describeTransports(application, () => {
  beforeEach(() => application.start());

  test('the next traveller does not see the trips of the previous one', async () => {
    const { page } = application;
    await submitLogin({ userId: 'mfeld', password });
    await application.waitForPage('kormex/approverPnrsList');
    // The first traveller's trips must have been on the screen, or their absence at the end would
    // prove nothing.
    await page.waitForSelector('text=Julien Moreau');
    await simulateIdleTime(20);
    await openMenuEntry('#home-review-lk');
    await application.waitForPage('kormex/login');
    await closeMessage();
    await submitLogin({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    // The second traveller starts on another page, so the approver's list is opened directly to
    // see whether old trips are left in it.
    await page.evaluate("kormex.appCtrl.load('kormex/approverPnrsList')");
    await application.waitForPage('kormex/approverPnrsList');
    expect(await page.locator('.card').count()).toBe(0);
  });

  test('an approver starts with the trips to approve, and a reset clears the activation and selects the default booking site', async () => {
    const { page } = application;
    await submitLogin({ activationCode: 'Q2MB6ZYH9K' });
    await application.waitForPage('kormex/approverPnrsList');
    expect(await page.evaluate('JSONData.site')).toBe('NORDMAIN');
    await openMenuEntry('#home-settings-lk');
    await application.waitForPage('kormex/settings');
    await page.tap('.btnReset');
    await page.tap('.popupYesNoQuestionYesBtn');
    await application.waitForPage('kormex/login');
    expect(await page.evaluate('JSONData.site')).toBe('6ADA6ADA');

    // Clears the requests sent before the reset. After the restart the list must stay empty,
    // because no activation is left to log in with.
    sentRequests.length = 0;
    await restart();
    await application.waitForPage('kormex/login');
    expect(await page.evaluate('kormex.autoLogin')).toBe(false);
    expect(listSentActions()).toEqual([]);
  });
});

test('another traveller can take over the device on the settings page', async () => {
  const { page } = application;
  await logInAndOpen('kormex/settings', 'JMOREAU');
  await page.tap('.onoffswitch');
  // This traveller is already logged in, so applying the same user must lead to an error message
  // instead of a login.
  await page.fill('#userId', 'JMOREAU');
  await page.fill('#password', password);
  // The condition is watched while the button is tapped, because the message may not stay visible
  // until a later check.
  await application.waitForConditionDuring("jQuery('.messageErr').is(':visible')", () => page.tap('.applyButton'));
  await page.waitForSelector('.applyButton');
  await page.fill('#userId', 'slindgren');
  // Emptied right before the second attempt, so that the first two actions are the logout of the
  // old traveller and the login of the new one, in this order.
  sentRequests.length = 0;
  await page.tap('.applyButton');
  await application.waitForPage('kormex/pnrsList');
  expect(listSentActions().slice(0, 2)).toEqual(['locout', 'mobileLogin']);
  const activation = await page.evaluate("localStorage.getObject('activationData')");
  // Only the listed fields are compared. The password must be stored as ten asterisks and not as
  // it was typed.
  expect(activation).toMatchObject({ ssoStatus: 'Y', loginName: 'slindgren', password: '**********' });
});
