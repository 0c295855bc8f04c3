import { isRecord, isText } from '../js/shared/shapes';
import type { TripListEntry } from './TripListEntry';

/** Whether the entry says which trip it is, and where and when that begins. */
function isListedTrip(trip: unknown): trip is TripListEntry {
  if (!isRecord(trip) || !isText(trip.recordLocator) || !isRecord(trip.itinerary)) return false;
  const { origin, departureDate } = trip.itinerary;
  return isRecord(origin) && isText(departureDate) && !Number.isNaN(Date.parse(departureDate));
}

/** The trips of a list that can be shown. Null when there is none among its entries, or when it is no list. */
export function readTripList(list: unknown): TripListEntry[] | null {
  if (!Array.isArray(list)) return null;
  const trips = list.filter(isListedTrip);
  return trips.length > 0 || list.length === 0 ? trips : null;
}
