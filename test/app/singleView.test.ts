import { describe, expect, test } from 'vitest';
import { useApplication } from './application';
import { findBarriers } from './findBarriers';
import { phonesAbroad } from './phonesAbroad';
import { describeSites } from './variants';

describe.each(phonesAbroad)('with a phone in $timezoneId', (options) => {
  const application = useApplication(options);

  describeSites(application, () => {
    test('selected outbound and return flights show the departure dates of their own time zones', async () => {
      const { page } = application;
      await application.logInAs('EBRANDT');
      await application.searchFor('jfk');
      await application.waitForPage('kormex/outbound');
      expect(await findBarriers(page)).toEqual([]);
      await application.takePrice('Out of policy');
      await application.waitForPage('kormex/inbound');
      await application.takePrice('Out of policy');
      await page.waitForSelector('#fareDetails .modal');
      expect(await findBarriers(page)).toEqual([]);

      const days = await page.evaluate(() => {
        const { outBoundData, inBoundData } = kormex.appCtrl.getCtrl().fareDetails ?? {};
        const flights = [outBoundData, inBoundData].flatMap((flight) => flight?.recommendation?.itinerary ?? []);
        return flights.map(({ departureDateTime }) => new Date(departureDateTime).getUTCDate());
      });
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
