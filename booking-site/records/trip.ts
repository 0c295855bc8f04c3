/*
 * Assembles the complete record of a booked trip from the records of its flights, trains, hotels,
 * cars and external services. `createTripRecord` creates these parts first, because the total
 * price, the counts, the permissions and the preview are all derived from them. Each part is null
 * if the trip doesn't have it, and the derived values treat that as an empty list or as 0. The
 * small functions above it each calculate one such value and change none of the parts.
 */
import type { CarRental } from '#kormex/records/CarRental';
import type { DiscountCard } from '#kormex/records/DiscountCard';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { TripElement } from '#kormex/records/TripElement';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { BookedTrip } from '../data/BookedTrip';
import { findTraveller, type Traveller } from '../data/travellers';
import type { RequestContext } from '../Topic';
import { createAirItineraries } from './air';
import { createPrice, roundToCents } from './price';
import { createTrains } from './rail';
import { findTripReason } from './reason';
import { createExternalServices } from './service';
import { createTripStatus } from './status';
import { createCarRentals, createHotelContent, createHotelStays } from './stay';

const mayBeCancelled = { isCancellationAllowed: 'true' } as const;

/**
 * Compares days as text in the element's own date record, so two elements can share a day despite
 * different times.
 */
const getDepartureDay = ({ departureDate }: TripElement): string => departureDate.formatDateAsYYYYMMdd;

/**
 * Returns the dates and places that summarise a trip. The departure and both places are those of the first journey on
 * the first day, even if a hotel stay begins earlier on that day. If no journey begins on the first day, they are those
 * of the first element.
 */
function createTripPreview(journeys: TripElement[], others: TripElement[]): TripRecord['preview'] {
  // There must be at least one journey, stay or rental, as the first element is read without a
  // check. External services aren't among the elements and have no influence on the preview.
  const elements = [...journeys, ...others];
  // The sort is stable and journeys come first in `elements`, so a journey precedes a stay that
  // begins at the same moment. `toSorted` returns a copy, which leaves `elements` as it was for
  // the second sort.
  const elementsByDeparture = elements.toSorted((a, b) => a.departureDate.timeStamp - b.departureDate.timeStamp);
  const firstDay = getDepartureDay(elementsByDeparture[0]);
  const first =
    elementsByDeparture.find((entry) => journeys.includes(entry) && getDepartureDay(entry) === firstDay) ??
    elementsByDeparture[0];
  // The end needs a sort of its own, because the element that begins last needn't end last: a stay
  // from day 1 to day 5 outlasts a flight on day 2.
  const [last] = elements.toSorted((a, b) => b.arrivalDate.timeStamp - a.arrivalDate.timeStamp);
  // A hotel stay has no `arrivalLocation`, so a trip that is summarised by a stay begins and ends
  // at the same place.
  return {
    departureDate: first.departureDate,
    arrivalDate: last.arrivalDate,
    departureLocation: first.departureLocation,
    arrivalLocation: first.arrivalLocation ?? first.departureLocation,
  };
}

/**
 * Returns the total price of the hotels, rental cars and services in the trip's currency. Hotels and rental cars have a
 * list of prices, whose last entry is in that currency.
 */
function getTotalOfOtherProducts(
  hotels: HotelStay[] | null,
  cars: CarRental[] | null,
  services: ExternalService[] | null,
): number {
  // Services have a single price, which is created in the trip's currency, so their first entry is
  // the right one. A hotel or car with an empty list adds 0.
  const prices = [
    ...(services ?? []).map(({ listPrices }) => listPrices[0].totalAmount),
    ...(hotels ?? []).map(({ totalRateList }) => totalRateList.at(-1)?.price ?? 0),
    ...(cars ?? []).map(({ priceList }) => priceList.at(-1)?.totalPrice ?? 0),
  ];
  // `Number` ensures that the amounts are added up, since `+` would join them if one were a text.
  return prices.reduce<number>((sum, price) => sum + Number(price), 0);
}

const getTotalBagPrice = ({ air }: BookedTrip): number => (air?.bags ?? []).reduce((sum, { price }) => sum + price, 0);

/**
 * Each entry repeats the sum of all bags, not the price of its own: with bags at 30 and 45, both
 * entries show 75. The sum is therefore not to be added up over the entries.
 */
const createBaggageServices = (trip: BookedTrip): TripRecord['listBaggageservice'] =>
  (trip.air?.bags ?? []).map(({ name, flights }) => ({
    serviceName: name,
    segmentsIndex: flights.map((index) => ({ index })),
    totalBaggagePrice: roundToCents(getTotalBagPrice(trip)),
    totalBaggageCode: trip.currency,
  }));

/** Returns the subscriber card that made the flights cheaper, if there is one. */
function createDiscountCards({ air }: BookedTrip, { cards = {} }: Traveller): DiscountCard[] {
  // A trip without flights has no airline here and thus gets an empty list.
  const { subscriberCardAirline } = air ?? {};
  return subscriberCardAirline
    ? [{ isSelected: true, cardType: subscriberCardAirline, accountNumber: cards[subscriberCardAirline] }]
    : [];
}

function createTripReason({ reason, name }: BookedTrip, parameters: SiteParameters): TripRecord['tripReason'] {
  // The name comes from the reasons of the site, not from the trip. A trip whose reason isn't
  // found there has no reason in its record.
  const siteReason = findTripReason(reason?.code, parameters);
  return siteReason
    ? { code: siteReason.code, name: siteReason.name, detail: reason?.detail ?? null, tripName: name }
    : null;
}

/** The data needed to create the record of a trip, apart from the trip itself. */
export type TripContext = Pick<RequestContext, 'site' | 'host' | 'language'>;

export function createTripRecord(trip: BookedTrip, context: TripContext): TripRecord {
  const { site, language } = context;
  // The first day is determined once and passed to all parts, so that their dates are relative to
  // the same day.
  const start = trip.start();
  const traveller = findTraveller(trip.traveller, site.travellers);
  const { firstName, lastName } = traveller;
  const airItineraries = createAirItineraries(trip, start, context);
  const trains = createTrains(trip, start);
  const hotels = createHotelStays(trip, start, language);
  const cars = createCarRentals(trip, start);
  const services = createExternalServices(trip, start, language);
  // The defaults let a trip without flights go through the same sum as the others, to which its
  // flights then contribute 0.
  const { fare = 0, taxes = 0, charges = 0, isTicketless = false } = trip.air ?? {};
  const railFare = trip.rail?.fare ?? 0;
  // With a fare of 200, taxes of 50, charges of 10, bags for 30 and a hotel for 150, the total
  // price is 440, whereas the entry in `listFlightPrices` is 250, without charges and bags. Each
  // list of permissions has one entry per element of its kind, so the lengths must stay equal.
  return {
    recLoc: trip.recordLocator,
    status: createTripStatus(trip, language).name,
    tripReason: createTripReason(trip, site.parameters[traveller.site]),
    tripOutOfPolicy: trip.isOutOfPolicy === true,
    totalPrice: createPrice(
      fare + taxes + charges + getTotalBagPrice(trip) + railFare + getTotalOfOtherProducts(hotels, cars, services),
      trip.currency,
    ),
    listFlightPrices: trip.air ? [createPrice(fare + taxes, trip.currency, fare)] : [],
    trainTotalPrice: trip.rail ? createPrice(railFare, trip.currency) : null,
    listBaggageservice: createBaggageServices(trip),
    airItineraries,
    trains,
    hotels,
    cars,
    externalProviders: services,
    numberOfAir: airItineraries?.length ?? 0,
    numberOfRail: trains?.length ?? 0,
    numberOfHotel: hotels?.length ?? 0,
    numberOfCar: cars?.length ?? 0,
    preview: createTripPreview([...(airItineraries ?? []), ...(trains ?? [])], [...(hotels ?? []), ...(cars ?? [])]),
    orderedTravellers: [1],
    travellers: { 1: { travellerId: 1, fullName: `${firstName} ${lastName}`, lastName } },
    listDiscountCards: createDiscountCards(trip, traveller),
    cancelAllowed: 'true',
    ticketedPnr: false,
    ticketLess: isTicketless,
    airItineraryPermissions: (airItineraries ?? []).map(() => mayBeCancelled),
    railItineraryPermissions: (trains ?? []).map(() => mayBeCancelled),
    hotelListPermissions: (hotels ?? []).map(() => mayBeCancelled),
    webfarePermission: trip.air?.webFareIndexes?.length ? mayBeCancelled : null,
    addAirDisabled: false,
    addRailDisabled: false,
    addHotelDisabled: false,
    trainReservationNumber: trip.rail ? trip.recordLocator : null,
    hotelContentBeans: createHotelContent(trip, language),
  };
}
