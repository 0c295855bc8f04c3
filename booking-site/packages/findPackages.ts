import type { PackageProductType } from '#kormex/records/packages/PackageRecommendation';
import type { PackageSearchRequest } from '#kormex/records/packages/PackageSearchRequest';
import { type CarModel, fleet } from '../data/cars';
import { markets } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import { findHotelCodes, hotels } from '../hotels/hotels';
import { getStayPrice, type StayDates } from '../hotels/stays';
import { type Buyer, createBuyer } from '../offers/Buyer';
import { readSearchCriteria } from '../offers/criteria';
import { findJourneyOptions } from '../offers/findJourneyOptions';
import { findOffers } from '../offers/findOffers';
import type { Offer } from '../offers/Offer';
import { Refusal } from '../Refusal';
import { getLocalCurrency, getPlace } from '../records/location';
import { matchAirports } from '../records/matches';
import { formatIsoDate, getDayNumber } from '../records/moment';
import { convertCurrency, roundToCents } from '../records/price';
import type { TravellerContext } from '../Topic';
import { getArrival } from '../timetable/journeys';

interface Price {
  amount: number;
  currency: CurrencyCode;
}

export interface PackageStay extends StayDates {
  /** The code of the hotel. */
  hotel: string;
  price: Price;
}

export interface PackageRental {
  car: CarModel;
  airport: string;
  /** The local times of pick-up and return, converted to timestamps as if they were UTC. */
  pickUp: number;
  dropOff: number;
  /** The number of days charged: the difference between the dates, but at least 1. */
  days: number;
  /** The price per day, in the currency of the airport's country. */
  rate: number;
  price: Price;
}

/**
 * The offers that the traveller can choose from. Each entry of `combinations` is a package. It contains the indexes of
 * a flight, a hotel stay and a car rental that are sold together.
 */
export interface Packages {
  /** The requested types of product. The packages shown to the traveller contain no others. */
  products: PackageProductType[];
  flights: Offer[];
  stays: PackageStay[];
  rentals: PackageRental[];
  combinations: Record<PackageProductType, number>[];
}

const minute = 60_000;
const hour = 60 * minute;
const quarterHour = 15 * minute;
const maxOffers = 4;

interface Visit {
  arrival: number;
  departure: number;
}

/** Returns the local times of the arrival at the destination and of the departure from there. */
function getVisitTimes({ bounds: [out, back] }: Offer): Visit {
  return { arrival: getArrival(out.option.journey).clock, departure: back.option.journey[0].departure.clock };
}

const countNightsAway = (flight: Offer): number => {
  const { arrival, departure } = getVisitTimes(flight);
  return getDayNumber(departure) - getDayNumber(arrival);
};

/** Finds round trips with the same dates at the destination, so that one hotel stay fits all of them. */
function findFlights({ baseBounds: [out, back] }: PackageSearchRequest, buyer: Buyer): Offer[] {
  const [from, to] = [out.fromLocation, out.toLocation].map((locationCode = '') => matchAirports({ locationCode })[0]);
  if (!from || !to) throw new Refusal(11204);
  if (!back.dateTime) throw new Refusal(11208);
  const { outbound, inbound } = readSearchCriteria({
    ...{ searchType: 'AIR', airDepartureAirport: from, airArrivalAirport: to, isDirectTrips: false, timeWindow: '6' },
    ...{ departureDate: String(out.dateTime), arrivalDate: String(back.dateTime) },
  });
  const outbounds = findJourneyOptions(outbound, buyer, 1).options;
  if (outbounds.length === 0) throw new Refusal(11204);
  const arrival = Math.min(...outbounds.map(({ journey }) => getArrival(journey).instant));
  const inbounds = findJourneyOptions(inbound, buyer, 101, arrival).options;
  const trips = findOffers(outbounds, inbounds).filter(({ bounds }) =>
    bounds.every(({ option, fare }) => option.type === 'AIR' && !fare.program),
  );
  if (trips.length === 0) throw new Refusal(11207);
  const first = trips.find((trip) => countNightsAway(trip) > 0);
  if (!first) throw new Refusal(11208);
  const getArrivalDay = (trip: Offer): number => getDayNumber(getVisitTimes(trip).arrival);
  const hasSameDates = (trip: Offer): boolean =>
    getArrivalDay(trip) === getArrivalDay(first) && countNightsAway(trip) === countNightsAway(first);
  return trips.filter(hasSameDates).slice(0, maxOffers);
}

/**
 * Finds hotel stays for the time at the destination. If there are several, the last one is priced in a currency other
 * than the traveller's.
 */
function findStays(airport: string, { arrival, departure }: Visit, { currency }: Buyer): PackageStay[] {
  const dates = { checkIn: formatIsoDate(arrival), checkOut: formatIsoDate(departure) };
  return findHotelCodes(airport)
    .slice(0, maxOffers)
    .map((code, index, { length }) => {
      const localCurrency = getLocalCurrency(hotels[code].nearbyPlace);
      const foreignCurrency = localCurrency === currency ? (localCurrency === 'EUR' ? 'GBP' : 'EUR') : localCurrency;
      const priceCurrency = index > 0 && index === length - 1 ? foreignCurrency : currency;
      const amount = getStayPrice({ ...dates, hotel: code, room: 0 }, priceCurrency);
      return { ...dates, hotel: code, price: { amount, currency: priceCurrency } };
    });
}

/** Creates a car rental that fits the times of a flight. */
function createRental(car: CarModel, flight: Offer, { currency }: Buyer): PackageRental {
  const airport = getArrivalAirport(flight);
  const { arrival, departure } = getVisitTimes(flight);
  const pickUp = Math.ceil((arrival + 30 * minute) / quarterHour) * quarterHour;
  const dropOff = Math.floor((departure - 90 * minute) / quarterHour) * quarterHour;
  const localCurrency = getLocalCurrency(airport);
  const rate = roundToCents(convertCurrency(car.rate * markets[getPlace(airport).country].level, 'EUR', localCurrency));
  const days = Math.max(1, getDayNumber(dropOff) - getDayNumber(pickUp));
  const amount = roundToCents(convertCurrency(rate * days, localCurrency, currency));
  return { car, airport, pickUp, dropOff, days, rate, price: { amount, currency } };
}

const getArrivalAirport = ({ bounds: [{ option }] }: Offer): string => option.journey[option.journey.length - 1].to;

/**
 * Whether a rental fits a flight. The car must be picked up at the arrival airport within four hours after landing, and
 * returned within the last four hours before the flight back.
 */
function isRentalMatchingFlight(flight: Offer, { airport, pickUp, dropOff }: PackageRental): boolean {
  const { arrival, departure } = getVisitTimes(flight);
  const [timeAfterArrival, timeBeforeDeparture] = [pickUp - arrival, departure - dropOff];
  return (
    airport === getArrivalAirport(flight) &&
    [timeAfterArrival, timeBeforeDeparture].every((time) => time >= 0 && time <= 4 * hour)
  );
}

/**
 * Whether the flight and the hotel with these indexes are sold together. Airlines don't have contracts with all hotels.
 */
const isSoldTogether = (flight: number, stay: number): boolean => (flight + stay) % 3 !== 2;

/** Finds flights, hotels and rental cars for a trip, and the combinations in which they are sold. */
export function findPackages(request: PackageSearchRequest, { traveller }: TravellerContext): Packages {
  const buyer = createBuyer(traveller);
  const flights = findFlights(request, buyer);
  const stays = findStays(getArrivalAirport(flights[0]), getVisitTimes(flights[0]), buyer);
  const rentals = fleet.map((car, index) => createRental(car, flights[index % flights.length], buyer));
  const combinations = flights.flatMap((flight, flightIndex) =>
    stays.flatMap((_stay, stayIndex) =>
      rentals.flatMap((rental, rentalIndex): Packages['combinations'] =>
        isSoldTogether(flightIndex, stayIndex) && isRentalMatchingFlight(flight, rental)
          ? [{ AIR: flightIndex, HOTEL: stayIndex, CAR: rentalIndex }]
          : [],
      ),
    ),
  );
  return { products: request.products, flights, stays, rentals, combinations };
}
