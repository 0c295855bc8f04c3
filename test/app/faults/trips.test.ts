/*
 * Goes from the login to an upcoming trip, shares it by mail, then adds a hotel room to it. Steps
 * whose result is a new page run through `go`, and the helpers `openTrip` and `share` serve both
 * as steps and as ways back after a failure.
 */
import { testScenario } from './testScenario';

testScenario('trips', async ({ page, go, logIn, openMenuEntry, waitForPage }) => {
  await logIn('AWHITFIELD', 'kormex/search');
  await go('.disclaimer', () => openMenuEntry('#home-mytrips-lk'));
  const openTrip = (): Promise<void> => page.tap('#upcomingTripsId .card:has-text("Canal museum workshop")');
  await go('kormex/pnr', openTrip);
  const share = async (): Promise<void> => {
    await page.tap('text=More Options');
    await page.tap('text=Share Trip');
    await waitForPage('kormex/composeMail');
    await page.fill('#kormex-to-userId', 'finance@example.com');
  };
  await share();
  // If going back after a failed send leaves the mail form, `share` opens it and fills in the
  // recipient again.
  await go('kormex/pnr', () => page.tap('text=Send >> nth=-1'), share);
  await go('kormex/search', () => page.tap('[aria-label="Add a hotel"]'), openTrip);
  await page.fill('[name=city]', 'amst');
  await page.tap('[data-city="0"]');
  await page.tap('.footerLayout button');
  await page.tap('[data-hotel]');
  await go('kormex/summary', () => page.tap('[data-room="0"]'));
});
