/*
 * Tests the hotel search form and the booking that follows from it, against the test application.
 * The first two tests run inside `describeResponseVariants`, the others once. Several tests
 * replace the answer to the `start` request or edit the hidden `persistedData` field, which holds
 * the state that the form restores when it is opened again.
 */
import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { addDays, dayLength, getCalendarDay } from '#kormex/js/dates/days';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('a traveller can find a hotel, add it to the trip plan, and read its conditions there', async () => {
    const { page } = application;
    await application.logInAs('EBRANDT');
    await page.tap('#hotel');
    await page.fill('[name=city]', 'zür');
    await page.tap('[data-city="0"]');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.footerLayout button');
    await application.waitForPage('kormex/hotel/multi');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('[data-hotel]:has-text("Norrgate")');
    await application.waitForPage('kormex/hotel/single');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('[data-room="0"]');
    await application.waitForPage('kormex/summary');
    expect(await page.innerText('.companyName')).toBe('Norrgate Zurich Central');

    await page.tap('.hotelConditions button');
    await application.waitForPage('kormex/hotel/rateDetails');
    // The page can be shown before its terms are, so the check waits for them.
    await page.waitForSelector('.hspTerms:has-text("Queen room")');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('.headerMenuButton');
    await application.waitForPage('kormex/summary');
  });

  test('a place and dates that the booking site proposes late do not disturb the field in which the traveller is typing', async () => {
    const { page } = application;
    // The handler only hands over the route and doesn't answer it, so the request stays pending
    // until the test continues it.
    const startRequest = new Promise<Route>((resolve) => {
      void page.context().route('**/start?', resolve);
    });
    await application.logInAs('EBRANDT');
    await page.tap('#hotel');
    await page.focus('[name=city]');
    // The answer is released only after the city field has the focus, so that it arrives while the
    // traveller is in the field.
    await (await startRequest).continue();
    await page.waitForFunction('document.querySelector("[name=persistedData]").value');
    await page.keyboard.type('zür');
    await page.waitForSelector('[data-city="0"]');
  });
});

test('proposed hotel dates are updated the next day, and selected dates stay', async () => {
  const { page } = application;
  const readForm = (): Promise<string[]> =>
    page.$$eval('[name=city], [name^=check]', (fields) => fields.map((field) => (field as HTMLInputElement).value));
  /** Moves the stored dates back by one day, as if the form had been left yesterday, and opens it again. */
  async function simulateNextDay(): Promise<void> {
    // The function runs in the browser and can't see this module's variables, so the length of a
    // day is passed in. Dates are parsed and written in UTC, so 2025-03-01 becomes 2025-02-28 in
    // each time zone.
    await page.evaluate((day) => {
      const store = document.querySelector('[name=persistedData]') as HTMLInputElement;
      store.value = store.value.replace(/\d{4}-\d\d-\d\d/g, (date) =>
        new Date(Date.parse(date) - day).toISOString().slice(0, 10),
      );
    }, dayLength);
    // Loading another page first makes the application leave the form, so that the search page has
    // to restore it from the changed field.
    for (const id of ['kormex/pnrsList', 'kormex/search']) {
      await page.evaluate(`kormex.appCtrl.load('${id}')`);
      await application.waitForPage(id);
    }
  }
  const getDateInDays = (days: number): string =>
    new Date(Number(addDays(getCalendarDay(), days))).toISOString().slice(0, 10);
  await application.logInAs('EBRANDT');
  await page.tap('#hotel');
  await page.waitForFunction('document.querySelector("[name=persistedData]")?.value');
  await page.fill('[name=city]', 'Zür');
  await page.tap('[data-city="0"]');
  await simulateNextDay();
  // Both dates are still proposals here, so the form shows tomorrow and the day after instead of
  // the dates that were moved back.
  await expect.poll(readForm).toEqual(['Zurich, Switzerland', getDateInDays(1), getDateInDays(2)]);
  await page.fill('[name=checkOut]', getDateInDays(9));
  await simulateNextDay();
  // Selecting a check-out date makes the dates the traveller's own. They are only moved back, from
  // days 1 and 9 to days 0 and 8, and aren't renewed.
  expect(await readForm()).toEqual(['Zurich, Switzerland', getDateInDays(0), getDateInDays(8)]);
  // While a year is being typed, the field already has a value after the first digit. The check-out date must not
  // change yet.
  await page.fill('[name=checkIn]', '0002-02-15');
  expect(await readForm()).toEqual(['Zurich, Switzerland', '0002-02-15', getDateInDays(8)]);
  // Typing a date changes the value twice: after the month, and after the day.
  for (const days of [40, 33]) await page.fill('[name=checkIn]', getDateInDays(days));
  // Check-in on day 33 is later than check-out on day 8, so check-out moves to the day after
  // check-in. It has to follow the last value: had it stuck to day 40, it would be day 41.
  expect(await readForm()).toEqual(['Zurich, Switzerland', getDateInDays(33), getDateInDays(34)]);

  // The booking site now proposes dates that fit a trip.
  const start = { city: null, checkIn: getDateInDays(1), checkOut: getDateInDays(4) };
  await page.context().route('**/start?', (route) => route.fulfill({ json: start }));
  // Without stored dates, the form has to take its dates from the `start` answer when it is opened
  // next.
  await page.evaluate('document.querySelector("[name=persistedData]").value = ""');
  await simulateNextDay();
  await page.waitForFunction('document.querySelector("[name=persistedData]").value');
  await simulateNextDay();
  // Unlike the first proposal, these dates stay: days 1 and 4 are moved back to days 0 and 3. The
  // city is null in the answer and shows as an empty field.
  expect(await readForm()).toEqual(['', getDateInDays(0), getDateInDays(3)]);
});

test('a hotel search that failed to load is loaded again by a tap on its tab or on "Search"', async () => {
  const { page } = application;
  expectErrors('status of 503');
  let failures = 2;
  // The counter is compared before it is lowered, so 2 and 1 give a failure and 0 lets the third
  // request through to the other handlers.
  await page
    .context()
    .route('**/hotelShopper.korm.mobile.full.js', (route) =>
      failures-- > 0 ? route.fulfill({ status: 503 }) : route.fallback(),
    );
  await application.logInAs('EBRANDT');
  await page.tap('#hotel');
  await application.closeMessage();
  await page.tap('#hotel');
  await application.closeMessage();
  // Both taps on the tab have used up the failures, so this tap loads the form. Only the later tap
  // on the same button starts a search.
  await page.tap('.footerLayout button');
  await page.fill('[name=city]', 'zür');
  await page.tap('[data-city="0"]');
  await page.tap('.footerLayout button');
  await application.waitForPage('kormex/hotel/multi');
});
