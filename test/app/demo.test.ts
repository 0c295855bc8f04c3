/*
 * Takes the demo from the search through a booked trip to the logout, and checks that the flight
 * times read at the plan stay the same on every later page where they are read again. Both tests
 * drive the same application object, and within a test each step relies on the page that the step
 * before has reached. The second test makes a login fail, opens and leaves the demo, and then
 * restarts to see that the device still gets to the trip list without a code being typed.
 */
import { beforeEach, expect, test } from 'vitest';
import { addDays, getCalendarDay } from '#kormex/js/dates/days';
import { createTestApplication } from './application';
import { describeTransports } from './variants';

const application = createTestApplication();
const { openMenuEntry, waitForPage, simulateIdleTime, waitForConditionDuring } = application;

/** Returns the days and times of the flights shown in the given element, in their order on the page. */
async function readFlightTimes(selector = '#central-page'): Promise<string[]> {
  const text = await application.page.innerText(selector);
  // Picks two digits that follow three capitals and a space, or a time. "MON 14 09:35 11:05" gives
  // ['14', '09:35', '11:05'], so a flight takes up three entries. Without a match the result is an
  // empty array.
  return text.match(/(?<=[A-Z]{3}\s+)\d\d\b|\d\d:\d\d/g) ?? [];
}

describeTransports(application, () => {
  beforeEach(() => application.start());

  test('the demo books flights for today and tomorrow, and sends no requests to the booking site', async () => {
    const { page } = application;
    const sent: string[] = [];
    // Listens before the demo is opened, so that its first requests count too. A URL without
    // /korm/ gives null and adds nothing.
    page.on('request', (request) => sent.push(...(request.url().match(/\/korm\/.*/) ?? [])));
    const today = getCalendarDay();
    await openMenuEntry('#home-demo-lk');
    await waitForPage('kormex/search');
    await page.tap('.footerLayout button');
    for (const list of ['kormex/outbound', 'kormex/inbound']) {
      await waitForPage(list);
      await application.selectPrice();
    }
    const flights = await readFlightTimes('#mySelectionDetailsTab');
    // Characters 8 and 9 of an ISO date are the day, such as "09" in "2031-05-09T00:00". They are
    // compared with entries 0 and 3, where the first and the second flight begin.
    const days = [today, addDays(today, 1)].map((day) => new Date(Number(day)).toISOString().slice(8, 10));
    expect([flights[0], flights[3]]).toEqual(days);
    await page.tap('#mySelectionDetailsTab .cardButtons button:last-child');
    await waitForPage('kormex/summary');
    expect(await readFlightTimes()).toEqual(flights);
    await application.acceptPlan();
    await waitForPage('kormex/tripFinish');
    await page.tap('#rightArrow button');
    await page.tap('#confirmButton button');
    await waitForPage('kormex/tripConfirmation');
    expect(await readFlightTimes()).toEqual(flights);

    await page.tap('.footerLayout button');
    await waitForPage('kormex/pnrsList');
    await page.tap('#pastTripsTab');
    await application.closeMessage();
    await page.tap('.card');
    await waitForPage('kormex/pnr');
    expect(await readFlightTimes()).toEqual(flights);
    await application.pressBack();
    await waitForPage('kormex/pnrsList');

    await simulateIdleTime(20);
    await application.resume();
    await waitForConditionDuring('kormex.appCtrl.isLoading', () => openMenuEntry('#home-mytrips-lk'));
    // count() doesn't wait, so the loader must be gone before the dialogs are counted.
    await page.waitForSelector('#loader', { state: 'hidden' });
    expect(await page.locator('.errorDialog').count()).toBe(0);
    await openMenuEntry('#home-logout-lk');
    await waitForPage('kormex/login');
    // Checked after the logout, so that the idle time and the resumption are covered as well.
    expect(sent).toEqual([]);
    expect(await page.textContent('#page-title')).not.toContain('Demo');
  });
});

test('a device stays activated when the traveller opens the demo after a failed login', async () => {
  await application.logInAs('AWHITFIELD');
  await application.setFault('nothing');
  await application.restart();
  await application.closeMessage();
  await openMenuEntry('#home-demo-lk');
  await waitForPage('kormex/search');
  await openMenuEntry('#home-logout-lk');
  await waitForPage('kormex/login');
  // Without an argument, this ends the fault, so the restart depends only on what the device has
  // kept.
  await application.setFault();
  await application.restart();
  await waitForPage('kormex/pnrsList');
});
