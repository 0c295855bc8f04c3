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
  /** Its code. */
  hotel: string;
  price: Price;
}

export interface PackageRental {
  car: CarModel;
  airport: string;
  /** As the clocks there show it, read as UTC. */
  pickUp: number;
  dropOff: number;
  /** Begun ones count. */
  days: number;
  /** Of a day, in the country's currency. */
  rate: number;
  price: Price;
}

/** What the traveller can choose from, and which of it is sold together, by the places in the three lists. */
export interface Packages {
  /** What was asked for: of the rest nothing is offered. */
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

/** The time at the destination, as its clocks show it. */
function findVisit({ bounds: [out, back] }: Offer): Visit {
  return { arrival: findArrival(out.option.journey).clock, departure: back.option.journey[0].departure.clock };
}

const countNightsOf = (flight: Offer): number => {
  const { arrival, departure } = findVisit(flight);
  return countDays(departure) - countDays(arrival);
};

/** Round trips on the same days, so that one stay goes with all of them. */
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

/** The last of the hotels takes no other money than its own, or at home that of its agency. */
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

/** A car waits for one of the flights. */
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

/** The car is there when the traveller comes, not hours later, and is returned before the flight back. */
function isInTime(flight: Offer, { airport, pickUp, dropOff }: PackageRental): boolean {
  const { arrival, departure } = findVisit(flight);
  const [wait, rest] = [pickUp - arrival, departure - dropOff];
  return airport === findArrivalAirport(flight) && [wait, rest].every((time) => time >= 0 && time <= 4 * hour);
}

/** No airline has contracts with all hotels. */
const isSoldTogether = (flight: number, stay: number): boolean => (flight + stay) % 3 !== 2;

/** Flights, hotels and cars for a trip, the best first. */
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
