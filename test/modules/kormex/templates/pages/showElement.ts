import type { PageId } from '#kormex/cfg/PageId';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { useScreen } from '#test/modules/kormex/screen';

type Kind = 'airItineraries' | 'trains' | 'hotels' | 'cars' | 'externalProviders';

/** Opens a trip of Elena Brandt, changes it, and draws the page with the details of one of its elements. */
export async function showElement(
  screen: ReturnType<typeof useScreen>,
  [pageId, recLoc, kind, index = 0]: [pageId: PageId, recLoc: string, kind: Kind, index?: number],
  change: (trip: TripRecord) => void = () => {},
): Promise<HTMLElement> {
  const { controller } = screen;
  await screen.logInAs('EBRANDT');
  controller.retrievePnr({ recLoc, firstName: 'Elena', lastName: 'Brandt', action: 'MODIFY' });
  await screen.waitForSite();
  const trip = controller.getCurrentPnr() as TripRecord;
  change(trip);
  controller.setSelectedPnrItinerary(trip[kind]?.[index] as never);
  controller.setSelectedBaseDetailIndex(index);
  screen.opened.length = 0;
  screen.events.length = 0;
  return screen.showPage(pageId);
}
