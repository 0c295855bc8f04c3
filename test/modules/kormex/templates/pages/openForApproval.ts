import type { TripRecord } from '#kormex/records/TripRecord';
import { findTraveller } from '#site/data/travellers';
import type { useScreen } from '#test/modules/kormex/screen';

/** Logs in an approver, and has the site send a trip that waits for a decision. */
export async function openForApproval(
  screen: ReturnType<typeof useScreen>,
  recLoc: string,
  approver = 'TRIEDEL',
): Promise<TripRecord> {
  const { site, controller } = screen;
  const { firstName, lastName } = findTraveller(approver, site.travellers);
  await screen.logInAs(approver);
  controller.retrievePnr({ recLoc, firstName, lastName, pattern: {} });
  await screen.waitForSite();
  screen.opened.length = 0;
  screen.events.length = 0;
  return controller.getCurrentPnr() as TripRecord;
}
