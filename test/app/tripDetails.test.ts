/*
 * Walks through the pages that belong to one trip, from the flight and its check-in to the hotel,
 * the car and the mail form, and looks for accessibility problems on the way. Each detail page is
 * left with the back button before the next element is opened, so the steps depend on their order.
 * The walk is repeated for each form of the site's responses.
 */
import { expect, test } from 'vitest';
import type { BookedTrip } from '#site/data/BookedTrip';
import { expectErrors } from '../errors';
import { createTestApplication } from './application';
import { findAccessibilityProblems } from './findAccessibilityProblems';
import { describeResponseVariants } from './variants';

const application = createTestApplication();

describeResponseVariants(application, () => {
  test('a traveller can open the flight, hotel, car and check-in page of a trip, and share the trip by mail', async () => {
    const { page, site, waitForPage } = application;
    const trip = site.trips.find(({ recordLocator }) => recordLocator === 'J4TN8W') as BookedTrip;
    // The trip is handed to the traveller who logs in below, so that it appears in her list. This
    // must precede the login.
    trip.traveller = 'SLINDGREN';
    site.parameters.NORDTRIP.SITE_MOB_BING_MAPS = true;
    // An airline's check-in page may try to replace the whole window, as the second link does here.
    await page.route('**/checkin/**', async (route) => {
      const links = '<a href="?step=2">Next step</a> <a href="/fares" target="_top">Our fares</a>';
      // The query is written into the page, so that the text "?step=2" later proves that the link
      // was followed inside the frame.
      const body = `${new URL(route.request().url()).search} ${await (await route.fetch()).text()}${links}`;
      await route.fulfill({ contentType: 'text/html', body });
    });
    await application.logInAs('SLINDGREN');
    await page.tap('#upcomingTripsId .cardContent');
    await waitForPage('kormex/pnr');
    expect(await findAccessibilityProblems(page)).toEqual([]);

    /** Opens an element of the trip and returns the accessibility problems of its page. */
    const open = async (title: string, pageId: string, sign: string): Promise<string[]> => {
      await page.tap(`#wrapper .card:has-text("${title}")`);
      await waitForPage(pageId);
      // The page can be open before its content is there, so the check waits for an element that
      // is typical of it.
      await page.locator(sign).first().waitFor();
      return findAccessibilityProblems(page);
    };
    const goBack = async (pageId: string): Promise<void> => {
      await page.tap('.headerMenuButton');
      await waitForPage(pageId);
    };

    expect(await open('Amsterdam > Nice', 'kormex/segmentDetails', 'text=Layover 1h30m')).toEqual([]);
    await page.tap('text=Check-in');
    await waitForPage('kormex/checkin');
    const airline = page.frameLocator('#checkinFrame');
    await airline.getByText('Booking reference').waitFor();
    expect(await findAccessibilityProblems(page)).toEqual([]);
    // Announced before the tap that causes it. The blocked link leaves the frame where it is, so
    // "Next step" can still be tapped.
    expectErrors('The frame attempting navigation of the top-level window is sandboxed');
    await airline.getByText('Our fares').tap();
    await airline.getByText('Next step').tap();
    await airline.getByText('?step=2').waitFor();
    await goBack('kormex/segmentDetails');
    await goBack('kormex/pnr');

    expect(await open('Vieux Port', 'kormex/hotelDetails', '.MapPushpinBase')).toEqual([]);
    expect(await page.textContent('#page-title')).toBe('Hôtel Du Vieux Port');
    await goBack('kormex/pnr');

    // The index counts from 0, so this waits for a second pushpin on the map.
    expect(await open('Europcar', 'kormex/carDetails', '.MapPushpinBase >> nth=1')).toEqual([]);
    await goBack('kormex/pnr');

    await page.tap('text=More Options');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.tap('text=Share Trip');
    await waitForPage('kormex/composeMail');
    expect(await findAccessibilityProblems(page)).toEqual([]);
    await page.fill('#kormex-to-userId', 'finance@example.com');
    // The index -1 picks the last element whose text contains "Send".
    await page.tap('text=Send >> nth=-1');
    await page.waitForSelector('text=successfully sent');
    await application.closeMessage();
    await waitForPage('kormex/pnr');
  });
});
