/*
 * Rebuilds a booked trip as a plan of offers, stays and bags. Flights and trains first become
 * legs, the legs stay grouped by journey, and each group becomes a bound with a single fare that
 * carries its part of the total. Bags come last because they point at the bounds of the air offer.
 */
import type { BookedTrip, Flight, Ride, TrainRide } from './data/BookedTrip';
import { type FareFamily, fareFamilies } from './data/fares';
import { getStayPrice, type PlannedStay } from './hotels/stays';
import type { JourneyOption, Offer, PricedBound } from './offers/Offer';
import { getDateInDays } from './records/moment';
import { getRideTimes, parsePlaceAndTerminal } from './records/ride';
import { createConfirmationNumber } from './records/stay';
import type { PlannedBag, TripPlan } from './Sessions';
import { getDistance } from './timetable/distance';
import type { Leg } from './timetable/journeys';

type Type = JourneyOption['type'];

function createLeg(ride: Ride, type: Type, name: string, equipment: string, start: number): Leg {
  // The name must have a space between its two parts: "BA 816" gives the company "BA" and the
  // number "816".
  const [company, number] = name.split(' ');
  const [from, to] = [ride.from, ride.to].map((place) => parsePlaceAndTerminal(place).code);
  const { minutes } = ride;
  const distance = getDistance(from, to);
  return {
    type,
    company,
    number,
    operator: null,
    from,
    to,
    distance,
    minutes,
    equipment,
    ...getRideTimes(ride, start),
  };
}

/**
 * `operator` comes after the spread because it has to replace the null that `createLeg` sets.
 */
const createFlightLeg = (flight: Flight, type: Type, start: number): Leg => ({
  ...createLeg(flight, type, flight.flight, flight.aircraft, start),
  operator: flight.operatedBy ?? null,
});

const createTrainLeg = (ride: TrainRide, start: number): Leg => createLeg(ride, 'RAIL', ride.train, 'Train', start);

/** Creates an offer from the booked journeys. The total price is divided equally between them. */
function createBookedOffer(id: string, rides: Ride[][], journeys: Leg[][], amount: number, taxes = 0): Offer {
  // Subtracts two rounded running totals, so that the shares add up to the total in cents. For 100
  // and three journeys, the running totals 33.33, 66.67 and 100 give 33.33, 33.34 and 33.33.
  const share = (total: number, index: number): number =>
    Math.round((total * 100 * (index + 1)) / journeys.length) / 100 -
    Math.round((total * 100 * index) / journeys.length) / 100;
  const bounds = journeys.map((journey, index): PricedBound => {
    // The first leg decides the type for the whole bound, so a journey must have at least one leg.
    const [{ type }] = journey;
    const families = fareFamilies[type];
    // Without a matching code, the first family whose group is above 0 is used. The cast relies on
    // each type having one.
    const family = (families.find(({ code }) => code === rides[index][0].fareFamily) ??
      families.find(({ group }) => group > 0)) as FareFamily;
    const fare = { family, amount: share(amount, index), taxes: share(taxes, index), inPolicy: true, program: null };
    return { option: { id: index, type, journey, fares: [fare] }, fare };
  });
  return { id, bounds, isBooked: true };
}

function createPlannedStays({ hotels: stays = [], recordLocator, currency }: BookedTrip, start: number): PlannedStay[] {
  return stays.map(({ hotel, room = 0, from, to }, index) => {
    const stay = { hotel, room, checkIn: getDateInDays(start + from), checkOut: getDateInDays(start + to) };
    return {
      itemId: index + 1,
      ...stay,
      amount: getStayPrice(stay, currency),
      confirmationNumber: createConfirmationNumber(recordLocator, 80 + index),
    };
  });
}

function createPlannedBags({ air }: BookedTrip, bounds: PricedBound[]): PlannedBag[] {
  // Repeats each bound once per leg, so that a flight number counted across the trip finds its
  // bound. With bounds of two and one flights, flight 3 is at index 2, which holds the second
  // bound.
  const boundsByFlight = bounds.flatMap((bound) => bound.option.journey.map(() => bound));
  return (air?.bags ?? []).map((bag) => ({
    name: bag.name,
    bounds: bag.flights.map((number) => boundsByFlight[number - 1]),
    price: bag.price,
    isBooked: true,
  }));
}

/** Converts a booked trip into a trip plan that can be changed. Rental cars and services aren't included. */
export function createPlanFromTrip(trip: BookedTrip): TripPlan {
  const { air, rail } = trip;
  // Read once, so that legs and stays count their days from the same value.
  const start = trip.start();
  // The air offer must be added first, because the bags take their bounds from `offers[0]`.
  const offers: Offer[] = [];
  if (air) {
    const journeys = air.bounds.map((flights, index) => {
      const type = air.webFareIndexes?.includes(index) ? 'WEB_FARE' : 'AIR';
      return flights.map((flight) => createFlightLeg(flight, type, start));
    });
    // The amount includes the taxes, which are also passed separately: a fare of 200 with taxes of
    // 50 over two bounds gives each an amount of 125, of which 25 is tax.
    offers.push(createBookedOffer('B-AIR', air.bounds, journeys, air.fare + air.taxes, air.taxes));
  }
  if (rail) {
    const journeys = rail.journeys.map((rides) => rides.map((ride) => createTrainLeg(ride, start)));
    offers.push(createBookedOffer('B-RAIL', rail.journeys, journeys, rail.fare));
  }
  return {
    offers,
    stays: createPlannedStays(trip, start),
    bags: createPlannedBags(trip, offers[0]?.bounds ?? []),
    justification: null,
    trip,
  };
}
