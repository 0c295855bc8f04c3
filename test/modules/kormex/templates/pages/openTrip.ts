import type { RetrieveInput } from '#kormex/records/actions/TripActions';
import type { TripRecord } from '#kormex/records/TripRecord';
import { findTraveller } from '#site/data/travellers';
import type { createTestScreen } from '#test/modules/kormex/screen';

type Screen = ReturnType<typeof createTestScreen>;

type Request = Omit<RetrieveInput, 'firstName' | 'lastName'>;

async function loadTripAs(screen: Screen, loginName: string, request: Request): Promise<TripRecord> {
  const { site, controller } = screen;
  const { firstName, lastName } = findTraveller(loginName, site.travellers);
  await screen.logInAs(loginName);
  controller.retrievePnr({ firstName, lastName, ...request });
  await screen.waitForSite();
  screen.opened.length = 0;
  screen.events.length = 0;
  return controller.getCurrentPnr() as TripRecord;
}

/** Logs in the traveller who owns the trip, and loads it from the booking site. */
export function openTrip(screen: Screen, recLoc: string): Promise<TripRecord> {
  const owner = screen.site.trips.find(({ recordLocator }) => recordLocator === recLoc)?.traveller ?? '';
  return loadTripAs(screen, owner, { recLoc, action: 'MODIFY' });
}

/** Logs in an approver, and loads a trip that is waiting for approval. */
export const openForApproval = (screen: Screen, recLoc: string): Promise<TripRecord> =>
  loadTripAs(screen, 'TRIEDEL', { recLoc, pattern: {} });
