import { listRecords } from '#kormex/js/shared/shapes';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { ReturnedBooking, TripPart } from '#kormex/records/booking/ConfirmationData';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { TripElement } from '#kormex/records/TripElement';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { getHotelName, getPlannedHotelName } from './hotelNames';
import { listPlannedHotels } from './listPlannedHotels';

type Name = string | null | undefined;

/** Formats a route, such as "London > Copenhagen". */
export const formatRoute = (from: Name, to: Name): string => [from, to].map(toProperCase).join(' > ');

/** Formats the names of several parts of the same kind, such as "Air: London > Copenhagen, Copenhagen > London". */
export const formatTripParts = (
  kind: 'AIR' | 'RAIL' | 'HOTEL',
  names: string[],
  { search }: ResourceSections,
): string => `${search.label.SearchType[kind]}: ${names.join(', ')}`;

const listRideParts = (kind: TripPart['kind'], rides?: TripElement[] | null): TripPart[] =>
  listRecords(rides).map(({ departureLocation: from, arrivalLocation: to }) => ({
    kind,
    name: formatRoute(from?.cityName, to?.cityName),
  }));

/** Returns the parts of a booking: its flights, trains, hotels and cars. */
export const listTripParts = ({ airItineraries, trains, hotels, cars }: Partial<ReturnedBooking>): TripPart[] => [
  ...listRideParts('AIR', airItineraries),
  ...listRideParts('RAIL', trains),
  ...listRecords(hotels).map((stay): TripPart => ({ kind: 'HOTEL', name: getHotelName(stay) })),
  ...listRecords(cars).map(({ companyName }): TripPart => ({ kind: 'CAR', name: companyName })),
];

/** Returns the parts of a trip plan, without the hotels that have been deleted from it. */
export const listPlannedTripParts = (plan?: TripPlan | null): TripPart[] => [
  ...listRecords(plan?.boundTrips)
    .flatMap(({ boundItineraryList }) => listRecords(boundItineraryList))
    .map(({ productType, itinerary }): TripPart => {
      const { origin, destination } = itinerary ?? {};
      return { kind: productType, name: formatRoute(origin?.cityName, destination?.cityName) };
    }),
  ...listPlannedHotels(plan).map((hotel): TripPart => ({ kind: 'HOTEL', name: getPlannedHotelName(hotel) })),
];

export function listOfferParts(offer: PackageRecommendation): TripPart[] {
  if (offer.type === 'HOTEL') return [{ kind: 'HOTEL', name: offer.hotel?.name }];
  if (offer.type === 'CAR') return [{ kind: 'CAR', name: offer.company?.name }];
  return listRecords(offer.bounds).map(({ from, to }) => ({
    kind: 'AIR',
    name: formatRoute(from.city.name, to.city.name),
  }));
}
