import type { TripRecord } from '#kormex/records/TripRecord';
import { findTraveller } from '#site/data/travellers';
import type { useScreen } from '#test/modules/kormex/screen';

/** Logs in whoever travels, and has the site send the trip. */
export async function openTrip(
  { site, controller, ...screen }: ReturnType<typeof useScreen>,
  recLoc: string,
): Promise<TripRecord> {
  const owner = site.trips.find(({ recordLocator }) => recordLocator === recLoc)?.traveller ?? '';
  const { firstName, lastName } = findTraveller(owner, site.travellers);
  await screen.logInAs(owner);
  controller.retrievePnr({ recLoc, firstName, lastName, action: 'MODIFY' });
  await screen.waitForSite();
  screen.opened.length = 0;
  screen.events.length = 0;
  return controller.getCurrentPnr() as TripRecord;
}
