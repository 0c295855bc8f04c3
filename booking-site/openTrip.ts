/*
 * Converts a booked trip into a basket of offers, stays and bags, so that it can be planned again.
 * Each ride becomes a timetable leg, the legs of one way form a journey, and makeOffer wraps all
 * flight journeys in one offer and all train journeys in another. Bags point to the choices of the
 * first offer, so the offers must be complete before the bags are made.
 */
import type { BookedTrip, Flight, Ride, TrainRide } from './data/BookedTrip';
import { type FareFamily, fareFamilies } from './data/fares';
import { findStayPrice, type PlannedStay } from './hotels/stays';
import type { Choice, Offer, Option } from './offers/Option';
import { findDay } from './records/moment';
import { findTimes, splitPlace } from './records/ride';
import { makeNumber } from './records/stay';
import type { Basket, PlannedBag } from './Sessions';
import { findDistance } from './timetable/distance';
import type { Leg } from './timetable/journeys';

type Type = Option['type'];

/**
 * Splits the name at the space into company and number, so "XY 123" gives "XY" and "123". The
 * operator stays null here; makeFlight overrides it for flights that another airline operates.
 */
function makeLeg(ride: Ride, type: Type, name: string, equipment: string, start: number): Leg {
  const [company, number] = name.split(' ');
  const [from, to] = [ride.from, ride.to].map((place) => splitPlace(place).code);
  const { minutes } = ride;
  const distance = findDistance(from, to);
  return { type, company, number, operator: null, from, to, distance, minutes, equipment, ...findTimes(ride, start) };
}

const makeFlight = (flight: Flight, type: Type, start: number): Leg => ({
  ...makeLeg(flight, type, flight.flight, flight.aircraft, start),
  operator: flight.operatedBy ?? null,
});

const makeTrain = (ride: TrainRide, start: number): Leg => makeLeg(ride, 'RAIL', ride.train, 'Train', start);

/** Creates an offer from the booked journeys. The total price is divided equally between them. */
function makeOffer(id: string, rides: Ride[][], journeys: Leg[][], amount: number, taxes = 0): Offer {
  // Subtracts two rounded running totals instead of rounding each share, so that the shares add up
  // to the total in cents. For 100 over three journeys the running totals are 33.33, 66.67 and
  // 100, which gives 33.33, 33.34 and 33.33.
  const share = (total: number, index: number): number =>
    Math.round((total * 100 * (index + 1)) / journeys.length) / 100 -
    Math.round((total * 100 * index) / journeys.length) / 100;
  const bounds = journeys.map((journey, index): Choice => {
    const [{ type }] = journey;
    const families = fareFamilies[type];
    // The first ride decides the fare family of the whole journey. A code that isn't among the
    // families of this type falls back to the first family with a group above 0, and the cast
    // relies on there being one.
    const family = (families.find(({ code }) => code === rides[index][0].fareFamily) ??
      families.find(({ group }) => group > 0)) as FareFamily;
    const fare = { family, amount: share(amount, index), taxes: share(taxes, index), inPolicy: true, program: null };
    return { option: { id: index, type, journey, fares: [fare] }, fare };
  });
  return { id, bounds, isBooked: true };
}

function makeStays({ hotels: stays = [], recordLocator, currency }: BookedTrip, start: number): PlannedStay[] {
  return stays.map(({ hotel, room = 0, from, to }, index) => {
    const stay = { hotel, room, checkIn: findDay(start + from), checkOut: findDay(start + to) };
    return {
      itemId: index + 1,
      ...stay,
      amount: findStayPrice(stay, currency),
      confirmationNumber: makeNumber(recordLocator, 80 + index),
    };
  });
}

function makeBags({ air }: BookedTrip, ways: Choice[]): PlannedBag[] {
  // Repeats each way once for each of its legs, because bags name flights by a number that counts
  // from 1 through the whole trip. With two flights out and one back the list is out, out, back,
  // so flight 3 leads to the way back.
  const flights = ways.flatMap((way) => way.option.journey.map(() => way));
  return (air?.bags ?? []).map((bag) => ({
    name: bag.name,
    ways: bag.flights.map((number) => flights[number - 1]),
    price: bag.price,
    isBooked: true,
  }));
}

/** Converts a booked trip into a trip plan that can be changed. Rental cars and services aren't included. */
export function openTrip(trip: BookedTrip): Basket {
  const { air, rail } = trip;
  const start = trip.start();
  const offers: Offer[] = [];
  if (air) {
    const journeys = air.bounds.map((flights, index) => {
      const type = air.webFares?.includes(index) ? 'WEB_FARE' : 'AIR';
      return flights.map((flight) => makeFlight(flight, type, start));
    });
    // The amount includes the taxes, which are also passed separately. This offer is added before
    // the trains because makeBags gets the bounds of the first one.
    offers.push(makeOffer('B-AIR', air.bounds, journeys, air.fare + air.taxes, air.taxes));
  }
  if (rail) {
    const journeys = rail.journeys.map((rides) => rides.map((ride) => makeTrain(ride, start)));
    offers.push(makeOffer('B-RAIL', rail.journeys, journeys, rail.fare));
  }
  return {
    offers,
    stays: makeStays(trip, start),
    bags: makeBags(trip, offers[0]?.bounds ?? []),
    justification: null,
    trip,
  };
}
