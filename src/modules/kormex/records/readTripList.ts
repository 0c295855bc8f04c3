import { isNonEmptyString, isRecord } from '../js/shared/shapes';
import type { TripListEntry } from './TripListEntry';

/**
 * Whether an entry has the fields that the trip list needs: the record locator, the place and the date of departure.
 */
function isValidTripListEntry(trip: unknown): trip is TripListEntry {
  if (!isRecord(trip) || !isNonEmptyString(trip.recordLocator) || !isRecord(trip.itinerary)) return false;
  const { origin, departureDate } = trip.itinerary;
  return isRecord(origin) && isNonEmptyString(departureDate) && !Number.isNaN(Date.parse(departureDate));
}

/**
 * Returns the valid trips of a list. Null if the value isn't a list, or if it has entries but none of them is valid.
 */
export function readTripList(list: unknown): TripListEntry[] | null {
  if (!Array.isArray(list)) return null;
  const trips = list.filter(isValidTripListEntry);
  return trips.length > 0 || list.length === 0 ? trips : null;
}
