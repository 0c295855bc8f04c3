/*
 * Goes from the search results to the filter, to an offer and back, and then chooses another fare
 * of an offer, with the phone set to each time zone in `phonesAbroad`. The application is created
 * inside the group, because the time zone is an option of the browser page. On the way it checks
 * the shown dates, the position in the list and the last requests sent.
 */
import { describe, expect, test } from 'vitest';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { phonesAbroad } from './phonesAbroad';
import { describeResponseVariants } from './variants';

describe.each(phonesAbroad)('with a phone in $timezoneId', (options) => {
  const application = createTestApplication(options);

  describeResponseVariants(application, () => {
    test('a traveller can open an offer, return to the same position in the list, and select an alternative fare', async () => {
      const { page } = application;
      await application.logInAs('EBRANDT');
      await application.searchFor('lhr');
      await application.waitForPage('kormex/classicsearch');
      expect(await findAccessibilityProblems(page)).toEqual([]);

      await page.tap('.headerRightButton');
      await page.waitForSelector('.filterPopup');
      expect(await findAccessibilityProblems(page)).toEqual([]);
      await page.tap('.filterPopup');
      await application.waitForPage('kormex/filter');
      expect(await findAccessibilityProblems(page)).toEqual([]);
      await page.tap('.footerLayout button:last-child');
      await application.waitForPage('kormex/classicsearch');

      await page.tap('article:nth-of-type(5) .buttonCurrency');
      await application.waitForPage('kormex/classicsearchdetailspage');
      expect(await findAccessibilityProblems(page)).toEqual([]);
      // Reads the departure days in UTC, so that the phone's time zone can't shift them. For
      // example, 23:30 UTC on the 5th is already the 6th one hour further east. The page must show
      // the same days in every zone.
      const days = await page.evaluate(() => {
        const { outBound, inBound } = kormex.appCtrl.getCtrl().getSelectedRecommendation()?.selectedBound ?? {};
        return [outBound, inBound].map((bound) => new Date(bound?.itinerary.departureDateTime ?? 0).getUTCDate());
      });
      expect((await page.locator('dt .dateGeneric').allInnerTexts()).map(Number)).toEqual(days);

      await page.tap('.headerMenuButton');
      await application.waitForPage('kormex/classicsearch');
      // The view is 700 pixels high by default, so a smaller value means that the fifth offer
      // isn't below its lower edge. The position may be restored after the page is shown, hence
      // the wait.
      await page.waitForFunction(`document.querySelector('article:nth-of-type(5)').getBoundingClientRect().top < 700`);
      await page.tap('.slideToggler');
      // The most expensive fare is out of policy, so it requires a reason.
      await page.tap('.slideContent:last-child .priceButton');
      await application.waitForPage('kormex/classicsearchdetailspage');
      await page.tap('.footerLayout button');
      await application.waitForPage('kormex/justification');
      // Looks only at the end of the list, because logging in and searching have sent requests
      // too.
      expect(application.listSentActions().slice(-2)).toEqual(['multipleFares', 'selectFare']);
    });
  });
});
