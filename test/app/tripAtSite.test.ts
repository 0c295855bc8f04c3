import { expect, test } from 'vitest';
import type { Session } from '#site/Sessions';
import { createTestApplication } from './application';
import { createPageCondition } from './steps';

const application = createTestApplication();
const { waitForPage } = application;

/**
 * The record locators of two of Anna's trips: flights to Copenhagen and trains to Paris. Both trips include a hotel.
 */
const [flights, trains] = ['K7WQ2M', 'P3LD9X'];
const getOtherLocator = (locator: string): string => (locator === flights ? trains : flights);

const waitForTrip = (locator: string): Promise<unknown> =>
  application.page.waitForFunction(
    `${createPageCondition('kormex/pnr')} && document.getElementById('page-title').textContent.includes('${locator}')`,
  );

/** Opens the trip list from any page. */
async function showList(): Promise<void> {
  await application.page.evaluate("kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' })");
  await waitForPage('kormex/pnrsList');
}

async function openFromList(locator: string): Promise<void> {
  await showList();
  await application.page.tap(`#upcomingTripsId .card:has-text("${locator}")`);
  await waitForTrip(locator);
}

/**
 * Opens a trip by a link. If a trip plan is open, the application first asks for confirmation, and `isAsked` must be
 * true.
 */
async function followLink(recLoc: string, needsConfirmation = false): Promise<void> {
  const { page } = application;
  const trip = JSON.stringify({ recLoc, firstName: 'Whitfield', lastName: 'Anna' });
  await page.evaluate((link) => handleOpenURL(link), `kormex://open?pnrData=${trip}`);
  if (needsConfirmation) await page.tap('.popupYesNoQuestionYesBtn');
  await waitForTrip(recLoc);
}

const waysToOpen: Record<string, (locator: string) => Promise<void>> = {
  'the trip list': openFromList,
  async 'a link after another trip was closed'(locator) {
    await openFromList(getOtherLocator(locator));
    await showList();
    await followLink(locator);
  },
  async 'a link while another trip was open'(locator) {
    await openFromList(getOtherLocator(locator));
    await followLink(locator);
  },
  async 'a link while a new trip plan was open'(locator) {
    await showList();
    await application.openMenuEntry('#home-search-lk');
    await waitForPage('kormex/search');
    await application.page.tap('#hotel');
    await application.selectRoom('nice');
    await followLink(locator, true);
  },
  async 'the trip list after a booking'(locator) {
    await showList();
    await application.openMenuEntry('#home-search-lk');
    await waitForPage('kormex/search');
    await application.bookRoom('nice');
    await openFromList(locator);
  },
  async 'the offline store before the network returned'(locator) {
    const { page } = application;
    await openFromList(locator);
    await application.waitForStore();
    await showList();
    await openFromList(getOtherLocator(locator));
    await showList();
    await page.context().setOffline(true);
    await page.waitForSelector('.offSvgOn');
    // The list is rendered again after each read from the SQL store, and a tap in between would be lost.
    await application.waitForStore();
    await page.tap(`#upcomingTripsId .card:has-text("${locator}")`);
    await waitForTrip(locator);
    await page.context().setOffline(false);
    await page.getByRole('button', { name: 'No data connection' }).waitFor({ state: 'detached' });
  },
};

/**
 * A change to a trip: its record locator, the button that starts the change, whether the application asks for
 * confirmation, and the page that opens next.
 */
type Change = [locator: string, button: string, isAsked: boolean, page: string];

const changes: Change[] = [
  [flights, '[aria-label^=Delete] >> nth=0', true, 'kormex/summary'],
  [flights, '[aria-label^=Delete] >> nth=1', true, 'kormex/summary'],
  [flights, '[aria-label="Add a train"]', false, 'kormex/search'],
  [trains, '[aria-label^=Delete] >> nth=0', true, 'kormex/summary'],
  [trains, '[aria-label="Add a flight"]', false, 'kormex/search'],
  [trains, '[aria-label="Add a hotel"]', false, 'kormex/search'],
];

test.each(Object.keys(waysToOpen))('changes apply to the trip that was opened from %s', async (way) => {
  const { page, site } = application;
  site.parameters.NORDMAIN.SITE_MOB_FDISPLAY_SVBOOK = true;
  await application.logInAs('AWHITFIELD');
  const [anna] = site.travellers.filter(({ loginName }) => loginName === 'AWHITFIELD');
  const findOpenTrip = (): string | undefined =>
    site.sessions.findOtherSessions(anna, {} as Session)[0].login?.booking.tripPlan?.trip?.recordLocator;
  for (const [locator, button, needsConfirmation, next] of changes) {
    await waysToOpen[way](locator);
    await page.tap(button);
    if (needsConfirmation) await page.tap('.popupYesNoQuestionYesBtn');
    await waitForPage(next);
    expect(findOpenTrip(), `${button} of ${locator}`).toBe(locator);
  }

  await waysToOpen[way](trains);
  const others = site.trips.filter(({ recordLocator }) => recordLocator !== trains);
  await page.tap('text="Delete Trip"');
  await page.tap('.popupYesNoQuestionYesBtn');
  await page.waitForSelector(`.errorDialog:has-text("${trains}")`);
  expect(site.trips).toEqual(others);
});
