/*
 * Checks which trips remain available without a network, and for whom. The tests add trips to the
 * simulated booking site, let the application load them, and then switch the browser offline. What
 * should be readable offline has to be loaded and stored before that switch, hence the calls of
 * `waitForStore`. The first three tests are handed to `describeTransports`, while the last two run
 * outside it and deal with the store itself.
 */
import { expect, test } from 'vitest';
import { password } from '#site/data/travellers';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { createTrip, readCards } from './plannedTrips';
import { describeTransports } from './variants';

const application = createTestApplication();
const { submitLogin, logInAs, openMenuEntry, closeMessage } = application;

describeTransports(application, () => {
  test('the trips that were loaded last are shown offline', async () => {
    const { page } = application;
    await application.start();
    await submitLogin({ userId: 'slindgren', password });
    await application.waitForPage('kormex/pnrsList');
    // The trip is added after the login, so the first list lacks it. Finding it offline proves
    // that the later list was stored.
    application.site.trips.push({ ...application.site.trips[1], recordLocator: 'BOOKED', traveller: 'SLINDGREN' });
    await openMenuEntry('#home-mytrips-lk');
    await page.waitForSelector('text=BOOKED');
    // A browser has to download the SQL store, so wait for it before going offline.
    await application.waitForStore();
    await page.context().setOffline(true);
    await page.waitForSelector('.card:has-text("BOOKED") .offSvgOff');
  });

  test('stored trips can be opened offline, and other trips show a message', async () => {
    const { page } = application;
    application.site.trips.push(createTrip('STORED', 5, '08:00'), createTrip('UNREAD', 6, '08:00'));
    await logInAs('SLINDGREN');
    // Opening the trip while online is what stores its details. `UNREAD` is never opened, so
    // offline it appears in the list but can't be shown.
    await page.tap('text=STORED');
    await application.waitForPage('kormex/pnr');
    await application.waitForStore();
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/pnrsList');

    await page.context().setOffline(true);
    const banner = page.getByRole('button', { name: 'No data connection' });
    await banner.waitFor();
    await page.waitForSelector('.offSvgOn');
    // The list is rendered again after each read from the SQL store, and a tap in between would be lost.
    await application.waitForStore();
    // The pattern takes the first six capital letters in a row from a card, which works because
    // both record locators have exactly that form.
    expect((await readCards(page)).map((text) => text.match(/[A-Z]{6}/)?.[0])).toEqual(['STORED', 'UNREAD']);
    expect(
      await page.locator('.offSvgOn, .offSvgOff').evaluateAll((marks) => marks.map(({ className }) => className)),
    ).toEqual(['offSvgOn', 'offSvgOff']);
    await page.tap('text=UNREAD');
    expect(await page.innerText('.errorDialog')).toContain("PNR 'UNREAD' is not stored in offline mode");
    await closeMessage();
    await page.tap('text=STORED');
    await application.waitForPage('kormex/pnr');
    await page.tap('#wrapper .card:has-text("Paris > Lyon")');
    await application.waitForPage('kormex/segmentDetails');
    for (const pageId of ['kormex/pnr', 'kormex/pnrsList']) {
      await page.tap('.headerMenuButton');
      await application.waitForPage(pageId);
    }

    await page.context().setOffline(false);
    await banner.waitFor({ state: 'detached' });
    expect(await page.locator('.offSvgOn, .offSvgOff').count()).toBe(0);
    expect(await readCards(page)).toHaveLength(2);
  });

  test('a deleted trip is also missing from the offline list, and the list is refreshed when the network returns', async () => {
    const { page, site } = application;
    site.trips.push(createTrip('STAYED', 5, '08:00'), createTrip('DELETE', 6, '08:00'));
    await logInAs('SLINDGREN');
    await page.tap('text=DELETE');
    await page.tap('text="Delete Trip"');
    await page.tap('.popupYesNoQuestionYesBtn');
    await page.waitForSelector('.errorDialog:has-text("successfully cancelled")');
    // The network is cut before the message is closed, so the trip list that follows can't come
    // from the booking site.
    await page.context().setOffline(true);
    await page.getByRole('button', { name: 'No data connection' }).waitFor();
    await closeMessage();
    await application.waitForPage('kormex/pnrsList');
    expect(await readCards(page)).toEqual([expect.stringContaining('STAYED')]);

    // This trip is added while the browser is offline, so it can appear only if the list is
    // requested again.
    site.trips.push(createTrip('LATEST', 7, '08:00'));
    await page.context().setOffline(false);
    await page.waitForSelector('text=LATEST');
  });
});

test('the device returns a stored trip list only to its own traveller, and a stored trip unchanged', async () => {
  const { page } = application;
  await application.start();
  await submitLogin({ userId: 'awhitfield', password });
  await application.waitForPage('kormex/pnrsList');
  // The apostrophe would end a string literal if the locator were pasted into an SQL statement.
  // The null and the nested object show whether the record survives storage unchanged.
  const trip = { recLoc: "O'NEIL", unread: [null, { key: 1 }] };
  // Writes the trip, then asks the controller for the stored list and for that trip. For this
  // time, `load` is replaced by the promise's `resolve`, so the page that would be opened becomes
  // a result instead. The replacement must precede the queries, and the original is put back
  // before returning.
  const readStoredTrips = () =>
    page.evaluate(async (record) => {
      const controller = kormex.appCtrl.getCtrl();
      const store = openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880);
      const row = [record.recLoc, JSON.stringify(record)];
      store.transaction((transaction) => transaction.executeSql('REPLACE INTO TRIPDTLLIST VALUES(?,?)', row));
      const { load } = kormex.appCtrl;
      const opened = new Promise((resolve) => Object.assign(kormex.appCtrl, { load: resolve }));
      controller.callOfflineSelect();
      controller.callOffPnrDtlSelect(record.recLoc);
      const pageId = await opened;
      kormex.appCtrl.load = load;
      return { pageId, list: controller.getofflinePl()?.[0]?.recordLocator, trip: controller.getofflinePnrDtl() };
    }, trip);
  expect(await readStoredTrips()).toEqual({ pageId: 'kormex/pnr', list: 'K7WQ2M', trip });

  await page.evaluate('kormex.appCtrl.getCtrl().logout()');
  await application.waitForPage('kormex/login');
  await submitLogin({ userId: 'mfeld', password });
  await application.waitForPage('kormex/approverPnrsList');
  // The helper has just stored the trip again, so it can still be opened. The list of the previous
  // traveller must not be returned, which makes `list` undefined.
  expect(await readStoredTrips()).toMatchObject({ pageId: 'kormex/pnr', list: undefined });
});

test('if the device cannot store anything, the trip list stays visible offline', async () => {
  const { page } = application;
  expectErrors('The SQL store can not be loaded');
  // Without the worker script the store can't start, so the list shown offline has to be the one
  // already on the page.
  await page.context().route('**/sql-worker.js', (route) => route.fulfill({ status: 404 }));
  await logInAs('SLINDGREN');
  application.site.trips.push(createTrip('SHOWN', 5, '08:00'));
  await openMenuEntry('#home-mytrips-lk');
  await page.waitForSelector('text=SHOWN');
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'No data connection' }).waitFor();
  await page.waitForSelector('.card:has-text("SHOWN") .offSvgOff');
});
