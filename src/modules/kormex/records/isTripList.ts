import { isListOf, isRecord, isText } from '../js/shared/shapes';

function isListedTrip(trip: unknown): boolean {
  if (!isRecord(trip) || !isText(trip.recordLocator) || !isRecord(trip.itinerary)) return false;
  const { origin, departureDate } = trip.itinerary;
  return isRecord(origin) && isText(departureDate) && !Number.isNaN(Date.parse(departureDate));
}

/** Whether each entry says which trip it is, and where and when that begins. */
export const isTripList = (list: unknown): boolean => isListOf(list, isListedTrip);
