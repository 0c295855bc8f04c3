/*
 * Turns the offers in a basket into one BookedTrip. The bounds of all offers are flattened, and
 * the earliest departure day among them becomes day 0, from which the days of the rides are
 * counted. makeParts then divides the bounds into flights and trains, each with its own fare. The
 * record locator depends on the trips that the site already has, so the new trip must be added to
 * them before the next one is made.
 */
import type { BookedTrip, Flight, Ride, TrainRide, TripParts } from '../data/BookedTrip';
import { findTerminal } from '../data/terminals';
import { describeBuyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { addAmounts, isInPolicy } from '../records/offer';
import { round } from '../records/price';
import type { Basket } from '../Sessions';
import type { TravellerCall } from '../Topic';
import { findChance } from '../timetable/chance';
import type { Leg } from '../timetable/journeys';

const day = 86_400_000;
/**
 * 32 characters, without I, O, 0 and 1, which are easily confused. A chance of 0.5 gives index 16,
 * the letter S.
 */
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Always the same for the same trips before it. */
function issueLocator(trips: BookedTrip[]): string {
  // The attempt number goes into findChance, so a locator that is already taken leads to a
  // different draw instead of the same one again.
  for (let attempt = 0; ; attempt++) {
    const pick = (_: unknown, place: number): string =>
      letters[Math.floor(findChance('locator', trips.length, attempt, place) * letters.length)];
    const locator = Array.from({ length: 6 }, pick).join('');
    if (!trips.some(({ recordLocator }) => recordLocator === locator)) return locator;
  }
}

/**
 * Counts whole UTC days since 1970, so 90,000,000 milliseconds is day 1.
 */
const countDays = (clock: number): number => Math.floor(clock / day);

/**
 * filter(Boolean) drops a missing terminal, so that no space is left at the end.
 */
const writePlace = (place: string, { company }: Leg): string =>
  [place, findTerminal(place, company)].filter(Boolean).join(' ');

/** The days of a trip are counted from its first one. */
const makeRide = ({ departure, minutes }: Leg, firstDay: number): Pick<Ride, 'day' | 'time' | 'minutes'> => ({
  day: countDays(departure.clock) - firstDay,
  time: new Date(departure.clock).toISOString().slice(11, 16),
  minutes,
});

const makeFlight = (leg: Leg, firstDay: number): Flight => ({
  flight: `${leg.company} ${leg.number}`,
  from: writePlace(leg.from, leg),
  to: writePlace(leg.to, leg),
  ...makeRide(leg, firstDay),
  operatedBy: leg.operator ?? undefined,
  aircraft: leg.equipment,
});

const makeTrainRide = (leg: Leg, firstDay: number): TrainRide => ({
  train: `${leg.company} ${leg.number}`,
  from: leg.from,
  to: leg.to,
  ...makeRide(leg, firstDay),
});

/**
 * A part without bounds gets no key at all, because spreading false adds nothing. Whatever isn't
 * RAIL counts as a flight, web fares included.
 */
function makeParts(bounds: Choice[], firstDay: number): TripParts {
  const flights = bounds.filter(({ option }) => option.type !== 'RAIL');
  const trains = bounds.filter(({ option }) => option.type === 'RAIL');
  // The amounts include the taxes, so the fare is what remains: 250 with taxes of 50 gives a fare
  // of 200. The difference is rounded again, because subtraction can bring back stray decimals.
  const taxes = round(flights.reduce((sum, { fare }) => sum + fare.taxes, 0));
  return {
    ...(flights.length > 0 && {
      air: {
        bounds: flights.map(({ option }) => option.journey.map((leg) => makeFlight(leg, firstDay))),
        fare: round(addAmounts(flights) - taxes),
        taxes,
        webFare: flights.every(({ option }) => option.type === 'WEB_FARE'),
      },
    }),
    ...(trains.length > 0 && {
      rail: {
        journeys: trains.map(({ option }) => option.journey.map((leg) => makeTrainRide(leg, firstDay))),
        fare: addAmounts(trains),
      },
    }),
  };
}

/** What has been chosen, as a trip that is booked. */
export function makeTrip(
  { offers }: Basket,
  { site, traveller }: TravellerCall,
  more: Pick<BookedTrip, 'name' | 'reason' | 'status' | 'approval'>,
): BookedTrip {
  const bounds = offers.flatMap((offer) => offer.bounds);
  // Needs at least one bound, since Math.min of nothing is Infinity.
  const firstDay = Math.min(...bounds.map(({ option }) => countDays(option.journey[0].departure.clock)));
  return {
    recordLocator: issueLocator(site.trips),
    traveller: traveller.loginName,
    // A function, so that the distance to today is worked out at each call. With a first day of
    // 20,010, it returns 10 on day 20,000 and 9 a day later.
    start: () => firstDay - countDays(Date.now()),
    currency: describeBuyer(traveller).currency,
    ...(!isInPolicy(bounds) && { isOutOfPolicy: true }),
    ...makeParts(bounds, firstDay),
    ...more,
  };
}
