/*
 * Checks what happens when a session ends or is taken over by another login, for the transports
 * that describeTransports sets up. After a login with an activation code, the application can log
 * in again by itself; after one with a user ID and password, the login page opens. The tests end
 * the session through idle time or a fault of the site, then compare the order of the recorded
 * actions with what the traveller sees.
 */
import { beforeEach, expect, test } from 'vitest';
import { activationCode, password } from '#site/data/travellers';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const { sentRequests, listSentActions, setFault, submitLogin, openMenuEntry, closeMessage, simulateIdleTime } =
  application;

describeTransports(application, () => {
  beforeEach(() => application.start());

  test('when the phone wakes up after the session has expired, an activated application logs in again and informs the traveller', async () => {
    const { page } = application;
    await submitLogin({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    await simulateIdleTime(20);
    // Empties the array in place, because this constant and the application refer to the same one.
    // The check below then sees just what is sent from here on.
    sentRequests.length = 0;
    await application.resume();
    await page.waitForSelector('text=Your session has expired, please start over.');
    expect(listSentActions().slice(0, 2)).toEqual(['mobileLogin', 'getPnrsList']);
    await closeMessage();
    await page.waitForSelector('text=Harbour terminal review');
  });

  // In the first case, the application itself notices the idle time. In the second, it learns from
  // the site's answer that the session has ended.
  test.each([
    ['the application', () => simulateIdleTime(20)],
    ['the booking site', () => setFault('expired')],
  ])('without an activation, the login page opens when %s notices the expired session', async (_who, endSession) => {
    const { page } = application;
    await submitLogin({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    await endSession();
    await openMenuEntry('#home-mytrips-lk');
    await application.waitForPage('kormex/login');
    await page.waitForSelector('text=Your session has expired, please start over.');
    await closeMessage();
    await submitLogin({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
  });

  test('a confirmation stays open when the session ends, and the next steps wait for a new login', async () => {
    const { page, site, waitForPage } = application;
    site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
    await submitLogin({ activationCode });
    await waitForPage('kormex/search');
    await application.bookRoom('nice');
    await simulateIdleTime(20);
    sentRequests.length = 0;
    // The phone is locked and unlocked twice.
    for (let times = 0; times < 2; times++) {
      await application.resume();
      await page.evaluate("document.dispatchEvent(new Event('pause'))");
    }
    await page.tap('.tripActions button:last-child');
    await page.tap('.tripOption:has-text("Share Trip")');
    await waitForPage('kormex/composeMail');
    // Neither resuming twice nor opening the mail page has sent a login. The login goes out with
    // the mail, which then follows without a second tap.
    expect(listSentActions()).toEqual([]);
    await page.fill('#kormex-to-userId', 'finance@example.com');
    await page.tap('.footerLayout button');
    await page.waitForSelector('text=Your trip details have been successfully sent');
    expect(listSentActions()).toEqual(['mobileLogin', 'tripMail']);
    await closeMessage();
    await waitForPage('kormex/tripConfirmation');

    await setFault('elsewhere');
    // The booked room is the newest trip. Its locator is read now because the cancellation removes
    // the trip.
    const { recordLocator } = site.trips.at(-1) ?? {};
    await page.tap('.tripActions .buttonCancel');
    await page.tap('.popupYesNoQuestionYesBtn');
    await page.waitForSelector('text=Do you want to continue here and end the other session?');
    // Closing this message means agreeing to continue here. The cancellation is then carried out
    // without another tap, as the locator in the next dialog shows.
    await closeMessage();
    await page.waitForSelector(`.errorDialog:has-text("${recordLocator}")`);
    expect(site.trips.map((trip) => trip.recordLocator)).not.toContain(recordLocator);
  });

  test('a traveller who has also logged in elsewhere is asked whether to continue here, and can do so', async () => {
    const { page } = application;
    await submitLogin({ activationCode });
    await application.waitForPage('kormex/pnrsList');
    await setFault('elsewhere');
    await openMenuEntry('#home-mytrips-lk');
    await page.waitForSelector('text=Do you want to continue here and end the other session?');
    sentRequests.length = 0;
    await closeMessage();
    await page.waitForSelector('.errorDialog', { state: 'detached' });
    // The requests may follow the tap with a delay, so poll repeats the comparison. The order
    // matters: the question about the other session is settled before the trip list is requested
    // again.
    await expect.poll(() => listSentActions().slice(0, 2)).toEqual(['mobileSessionDuplicated', 'getPnrsList']);
    await page.waitForSelector('#loader', { state: 'hidden' });
    sentRequests.length = 0;
    await openMenuEntry('#home-mytrips-lk');
    await expect.poll(listSentActions).toContain('getPnrsList');
    await page.waitForSelector('#loader', { state: 'hidden' });
    // The loader must be hidden first: a count taken before the answer arrives would be 0 even if
    // the question came back.
    expect(await page.locator('.errorDialog').count()).toBe(0);
  });
});
