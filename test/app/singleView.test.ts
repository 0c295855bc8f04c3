/*
 * Selects an outbound and a return flight on phones in two time zones, and checks that the
 * departure days on the page match the flight data. Each phone gets its own application, in which
 * the response variants run. The test then switches to another fare and follows it to the page
 * that asks for a reason.
 */
import { describe, expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { phonesAbroad } from './phonesAbroad';
import { describeResponseVariants } from './variants';

describe.each(phonesAbroad)('with a phone in $timezoneId', (options) => {
  const application = createTestApplication(options);

  describeResponseVariants(application, () => {
    test('selected outbound and return flights show the departure dates of their own time zones', async () => {
      const { page } = application;
      await application.logInAs('EBRANDT');
      await application.searchFor('jfk');
      await application.waitForPage('kormex/outbound');
      expect(await findAccessibilityProblems(page)).toEqual([]);
      await application.selectPrice('Out of policy');
      await application.waitForPage('kormex/inbound');
      await application.selectPrice('Out of policy');
      await page.waitForSelector('#fareDetails .modal');
      expect(await findAccessibilityProblems(page)).toEqual([]);

      const days = await page.evaluate(() => {
        const { outBoundData, inBoundData } = kormex.appCtrl.getCtrl().fareDetails ?? {};
        const flights = [outBoundData, inBoundData].flatMap((flight) => flight?.recommendation?.itinerary ?? []);
        // getUTCDate doesn't depend on the phone's time zone. For 23:30 UTC on the 10th it gives
        // 10, while getDate in Tokyo, nine hours ahead, would give 11.
        return flights.map(({ departureDateTime }) => new Date(departureDateTime).getUTCDate());
      });
      // Number makes the texts comparable with the numbers from the data: "07" becomes 7.
      expect((await page.locator('.chosenBound .dateGeneric').allInnerTexts()).map(Number)).toEqual(days);

      await page.tap('#fareDetailsTabHeader');
      await page.tap('.ticket:has([aria-label="Out of policy"]) label');
      await page.getByRole('button', { name: /^Out of policy \d+ EUR Select$/ }).waitFor();
      await page.tap('#myselectionTabHeader');

      // A fare out of policy requires a reason.
      await page.tap('#mySelectionDetailsTab .cardButtons button:last-child');
      await application.waitForPage('kormex/justification');
    });
  });
});
