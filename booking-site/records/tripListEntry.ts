/*
 * Condenses a booked trip into an entry for the list of trips. It creates the full trip record and
 * reads the summary from it, so the list shows the same dates and places as the trip itself.
 */
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { BookedTrip } from '../data/BookedTrip';
import { createTripStatus } from './status';
import { createTripRecord, type TripContext } from './trip';

export function createTripListEntry(trip: BookedTrip, context: TripContext): TripListEntry {
  const { preview, airItineraries, trains, hotels, cars, externalProviders } = createTripRecord(trip, context);
  const { date, timeStamp, formatTimeAsHHMM: time } = preview.departureDate;
  // Ordinary flights and web fares share the list of itineraries, so just the type of a bound
  // tells them apart. Without flights, both flags are false.
  const hasBoundOfType = (type: AirItinerary['type']): boolean =>
    airItineraries?.some((bound) => bound.type === type) ?? false;
  const [origin, destination] = [preview.departureLocation, preview.arrivalLocation].map((place) => ({
    cityCode: place?.cityCode ?? '',
    cityName: place?.cityName ?? '',
  }));
  // The hour arrives without a colon, so "0745" becomes "07:45". For trains, hotels and cars, null
  // alone means that the trip has none.
  return {
    recordLocator: trip.recordLocator,
    tripStatus: createTripStatus(trip, context.language),
    tripName: trip.name ?? 'None',
    itinerary: {
      origin,
      destination,
      departureDate: date,
      departureDateTime: timeStamp,
      departureHour: `${time.slice(0, 2)}:${time.slice(2)}`,
    },
    containingAirSegment: hasBoundOfType('AIR'),
    containingRailSegment: trains !== null,
    containingWebfareSegment: hasBoundOfType('WEB_FARE'),
    containingHotelSegment: hotels !== null,
    containingCarSegment: cars !== null,
    containsExternalSegment: !!externalProviders,
  };
}
