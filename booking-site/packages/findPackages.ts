import type { PackageProductType } from '#kormex/records/packages/PackageRecommendation';
import type { PackageSearchRequest } from '#kormex/records/packages/PackageSearchRequest';
import { type CarModel, fleet } from '../data/cars';
import { markets } from '../data/hotels';
import type { CurrencyCode } from '../data/places';
import { findHotels, hotels } from '../hotels/hotels';
import { findStayPrice, type StayDates } from '../hotels/stays';
import { type Buyer, describeBuyer } from '../offers/Buyer';
import { readCriteria } from '../offers/criteria';
import { findOffers } from '../offers/findOffers';
import { findOptions } from '../offers/findOptions';
import type { Offer } from '../offers/Option';
import { Refusal } from '../Refusal';
import { findCurrency, findPlace } from '../records/location';
import { matchAirports } from '../records/matches';
import { countDays, writeIsoDay } from '../records/moment';
import { convert, round } from '../records/price';
import type { TravellerCall } from '../Topic';
import { findArrival } from '../timetable/journeys';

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
const quarter = 15 * minute;
const mostOffers = 4;

interface Visit {
  arrival: number;
  departure: number;
}

/** Returns the local times of the arrival at the destination and of the departure from there. */
function findVisit({ bounds: [out, back] }: Offer): Visit {
  return { arrival: findArrival(out.option.journey).clock, departure: back.option.journey[0].departure.clock };
}

const countNightsOf = (flight: Offer): number => {
  const { arrival, departure } = findVisit(flight);
  return countDays(departure) - countDays(arrival);
};

/** Finds round trips with the same dates at the destination, so that one hotel stay fits all of them. */
function findFlights({ baseBounds: [out, back] }: PackageSearchRequest, buyer: Buyer): Offer[] {
  const [from, to] = [out.fromLocation, out.toLocation].map((locationCode = '') => matchAirports({ locationCode })[0]);
  if (!from || !to) throw new Refusal(11204);
  if (!back.dateTime) throw new Refusal(11208);
  const { outbound, inbound } = readCriteria({
    ...{ searchType: 'AIR', airDepartureAirport: from, airArrivalAirport: to, isDirectTrips: false, timeWindow: '6' },
    ...{ departureDate: String(out.dateTime), arrivalDate: String(back.dateTime) },
  });
  const outbounds = findOptions(outbound, buyer, 1).options;
  if (outbounds.length === 0) throw new Refusal(11204);
  const arrival = Math.min(...outbounds.map(({ journey }) => findArrival(journey).instant));
  const inbounds = findOptions(inbound, buyer, 101, arrival).options;
  const trips = findOffers(outbounds, inbounds).filter(({ bounds }) =>
    bounds.every(({ option, fare }) => option.type === 'AIR' && !fare.program),
  );
  if (trips.length === 0) throw new Refusal(11207);
  const first = trips.find((trip) => countNightsOf(trip) > 0);
  if (!first) throw new Refusal(11208);
  const findFirstDay = (trip: Offer): number => countDays(findVisit(trip).arrival);
  const isOnSameDays = (trip: Offer): boolean =>
    findFirstDay(trip) === findFirstDay(first) && countNightsOf(trip) === countNightsOf(first);
  return trips.filter(isOnSameDays).slice(0, mostOffers);
}

/**
 * Finds hotel stays for the time at the destination. If there are several, the last one is priced in a currency other
 * than the traveller's.
 */
function findStays(near: string, { arrival, departure }: Visit, { currency }: Buyer): PackageStay[] {
  const dates = { checkIn: writeIsoDay(arrival), checkOut: writeIsoDay(departure) };
  return findHotels(near)
    .slice(0, mostOffers)
    .map((code, place, { length }) => {
      const own = findCurrency(hotels[code].near);
      const foreign = own === currency ? (own === 'EUR' ? 'GBP' : 'EUR') : own;
      const asked = place > 0 && place === length - 1 ? foreign : currency;
      const amount = findStayPrice({ ...dates, hotel: code, room: 0 }, asked);
      return { ...dates, hotel: code, price: { amount, currency: asked } };
    });
}

/** Creates a car rental that fits the times of a flight. */
function findRental(car: CarModel, flight: Offer, { currency }: Buyer): PackageRental {
  const airport = findArrivalAirport(flight);
  const { arrival, departure } = findVisit(flight);
  const pickUp = Math.ceil((arrival + 30 * minute) / quarter) * quarter;
  const dropOff = Math.floor((departure - 90 * minute) / quarter) * quarter;
  const own = findCurrency(airport);
  const rate = round(convert(car.rate * markets[findPlace(airport).country].level, 'EUR', own));
  const days = Math.max(1, countDays(dropOff) - countDays(pickUp));
  const amount = round(convert(rate * days, own, currency));
  return { car, airport, pickUp, dropOff, days, rate, price: { amount, currency } };
}

const findArrivalAirport = ({ bounds: [{ option }] }: Offer): string => option.journey[option.journey.length - 1].to;

/**
 * Whether a rental fits a flight. The car must be picked up at the arrival airport within four hours after landing, and
 * returned within the last four hours before the flight back.
 */
function isInTime(flight: Offer, { airport, pickUp, dropOff }: PackageRental): boolean {
  const { arrival, departure } = findVisit(flight);
  const [wait, rest] = [pickUp - arrival, departure - dropOff];
  return airport === findArrivalAirport(flight) && [wait, rest].every((time) => time >= 0 && time <= 4 * hour);
}

/**
 * Whether the flight and the hotel with these indexes are sold together. Airlines don't have contracts with all hotels.
 */
const isSoldTogether = (flight: number, stay: number): boolean => (flight + stay) % 3 !== 2;

/** Finds flights, hotels and rental cars for a trip, and the combinations in which they are sold. */
export function findPackages(request: PackageSearchRequest, { traveller }: TravellerCall): Packages {
  const buyer = describeBuyer(traveller);
  const flights = findFlights(request, buyer);
  const stays = findStays(findArrivalAirport(flights[0]), findVisit(flights[0]), buyer);
  const rentals = fleet.map((car, place) => findRental(car, flights[place % flights.length], buyer));
  const combinations = flights.flatMap((flight, flightPlace) =>
    stays.flatMap((_stay, stayPlace) =>
      rentals.flatMap((rental, rentalPlace): Packages['combinations'] =>
        isSoldTogether(flightPlace, stayPlace) && isInTime(flight, rental)
          ? [{ AIR: flightPlace, HOTEL: stayPlace, CAR: rentalPlace }]
          : [],
      ),
    ),
  );
  return { products: request.products, flights, stays, rentals, combinations };
}
