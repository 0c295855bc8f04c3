/*
 * Lets the booking site carry out a booking whose response never arrives, and checks that a second
 * attempt doesn't book again. The first two tests share a helper that ends with the warning open,
 * while the package and hotel tests set the fault themselves. For flights and packages, the length
 * of the site's trip list tells how often a booking was really made.
 */
import { expect, test } from 'vitest';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';

const application = createTestApplication();

/** Books new flights, but drops the response of the booking site. Leaves the resulting message open. */
async function loseConfirmation(): Promise<void> {
  const { page, site } = application;
  expectErrors('ERR_');
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await application.planFlights();
  await page.tap('#rightArrow button');
  // The fault is set only now, right before the confirmation, so that the steps up to here run
  // undisturbed.
  await application.setFault('lost?action=checkout');
  await page.tap('#confirmButton button');
  await page.waitForSelector('.errorDialog:has-text("trip list")');
  // From here on responses arrive again, so that the next attempt can succeed.
  await application.setFault();
}

test('trying again after a lost confirmation does not book a trip twice', async () => {
  const { page, site } = application;
  // Counted before the first attempt, so one more trip at the end covers both attempts. A second
  // booking would make it two more.
  const count = site.trips.length;
  await loseConfirmation();
  await application.closeMessage();
  await page.tap('#confirmButton button');
  await application.waitForPage('kormex/tripConfirmation');
  expect(site.trips.length).toBe(count + 1);
});

test('when the session ends after a lost confirmation, the warning stays, and the search form no longer contains the trip', async () => {
  const { page } = application;
  await loseConfirmation();
  await application.simulateIdleTime(60);
  await application.resume();
  // The earlier warning must still be the first message. The one about the expired session appears
  // after it has been closed.
  expect(await page.innerText('.errorDialog')).toContain('has not confirmed your trip');
  await application.closeMessage();
  await page.waitForSelector('.errorDialog:has-text("session has expired"):has-text("trip list")');
  await application.closeMessage();
  await application.waitForPage('kormex/search');
  expect(await page.innerText('#sharedSearchPanel')).not.toContain('Nice');
});

test('trying again after a lost confirmation does not book a package twice', async () => {
  const { page, site } = application;
  expectErrors('ERR_');
  await application.searchForPackages();
  const count = site.trips.length;
  await page.tap('.conditionsToAccept .onoffswitch');
  // The first round loses the response, and the second taps the same button again. The count is
  // one higher after both rounds, so the trip was booked in the first and not repeated in the
  // second.
  for (const fault of ['lost?action=bookPackageShopper', '']) {
    await application.setFault(fault);
    await page.tap('.buttonEnabled');
    await page.waitForSelector('.errorDialog .popup');
    expect(site.trips.length).toBe(count + 1);
    await application.closeMessage();
  }
});

test('a hotel is added to the trip plan only once if the response was lost', async () => {
  const { page, site, waitForPage } = application;
  expectErrors('ERR_');
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  await page.tap('#hotel');
  await application.selectRoom('nice');
  await page.tap('[aria-label="Add a hotel"]');
  await waitForPage('kormex/search');
  await application.setFault('lost?action=summary');
  // The promise is not awaited yet, because the selection can't finish before the question below
  // is answered. Waiting here would block the test.
  const roomSelection = application.selectRoom('nice', 'Norrgate');
  const question = '#questionText:has-text("may or may not have been made")';
  await page.waitForSelector(question);
  await application.setFault();
  // While the device is offline, "Yes" has no effect and the question stays open.
  await application.waitForStore();
  await page.context().setOffline(true);
  await page.waitForFunction('!kormex.appCtrl.isOnline()');
  await page.tap('.popupYesNoQuestionYesBtn');
  expect(await page.isVisible(question)).toBe(true);
  await page.context().setOffline(false);
  await page.waitForFunction('kormex.appCtrl.isOnline()');
  await page.tap('.popupYesNoQuestionYesBtn');
  await roomSelection;
  // The first hotel was added before the fault. A repeated booking would show Norrgate Nice
  // Central twice.
  expect(await page.locator('.companyName').allInnerTexts()).toEqual(['Larkfield Inn Nice', 'Norrgate Nice Central']);
});
