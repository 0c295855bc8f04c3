/*
 * Brings a test to the details page of a trip element in a single call, by preparing the
 * controller's selection before the page is rendered.
 */
import type { PageId } from '#kormex/cfg/PageId';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { createTestScreen } from '#test/modules/kormex/screen';
import { openTrip } from './openTrip';

type Kind = 'airItineraries' | 'trains' | 'hotels' | 'cars' | 'externalProviders';

/** Opens a trip, changes it, and shows the details page of one of its elements. */
export async function showElement(
  screen: ReturnType<typeof createTestScreen>,
  [pageId, recLoc, kind, index = 0]: [pageId: PageId, recLoc: string, kind: Kind, index?: number],
  change: (trip: TripRecord) => void = () => {},
): Promise<HTMLElement> {
  const trip = await openTrip(screen, recLoc);
  screen.controller.setSelectedPnrItinerary(trip[kind]?.[index] as never);
  screen.controller.setSelectedBaseDetailIndex(index);
  // Runs after the selection, so it should edit the element in place: a replacement put into the
  // trip would not become the selected one.
  change(trip);
  return screen.showPage(pageId);
}
