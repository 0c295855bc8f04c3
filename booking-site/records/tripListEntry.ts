import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { BookedTrip } from '../data/BookedTrip';
import { writeStatus } from './status';
import { type TripReader, writeTrip } from './trip';

export function writeListEntry(trip: BookedTrip, call: TripReader): TripListEntry {
  const { preview, airItineraries, trains, hotels, cars, externalProviders } = writeTrip(trip, call);
  const { date, timeStamp, formatTimeAsHHMM: time } = preview.departureDate;
  const has = (type: AirItinerary['type']): boolean => airItineraries?.some((bound) => bound.type === type) ?? false;
  const [origin, destination] = [preview.departureLocation, preview.arrivalLocation].map((place) => ({
    cityCode: place?.cityCode ?? '',
    cityName: place?.cityName ?? '',
  }));
  return {
    recordLocator: trip.recordLocator,
    tripStatus: writeStatus(trip, call.language),
    tripName: trip.name ?? 'None',
    itinerary: {
      origin,
      destination,
      departureDate: date,
      departureDateTime: timeStamp,
      departureHour: `${time.slice(0, 2)}:${time.slice(2)}`,
    },
    containingAirSegment: has('AIR'),
    containingRailSegment: trains !== null,
    containingWebfareSegment: has('WEB_FARE'),
    containingHotelSegment: hotels !== null,
    containingCarSegment: cars !== null,
    containsExternalSegment: !!externalProviders,
  };
}
