/*
 * Turns a basket and the submitted checkout form into booked trips. splitBounds decides whether
 * the bounds make one trip or two, and makeTrips then builds each trip from its flights and
 * trains, counting days from that trip's own first departure. Charges are worked out once for the
 * whole basket and go to the first trip alone. The trips are returned without being added to the
 * site's list, but each new locator takes account of the ones made just before it.
 */
import { listBounds } from '../basket';
import type { BookedTrip, Flight, Ride, TrainRide, TripParts } from '../data/BookedTrip';
import { findTerminal } from '../data/terminals';
import { translate } from '../language';
import { describeBuyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { addAmounts, isInPolicy } from '../records/offer';
import { round } from '../records/price';
import type { Basket } from '../Sessions';
import type { TravellerCall } from '../Topic';
import { findChance } from '../timetable/chance';
import type { Leg } from '../timetable/journeys';
import { addCharges, findBags } from './charges';
import type { CheckoutInput } from './input';
import { isOnPass, isTicketed, isTicketless, isTrain, isWebFare } from './products';

const day = 86_400_000;
/**
 * 32 characters without the look-alikes I, O, 0 and 1. findChance must stay below 1, or the index
 * would run past the end.
 */
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Always the same after the same trips. */
function issueLocator(trips: BookedTrip[]): string {
  // Repeats with the next attempt number until no trip in the list has the locator.
  for (let attempt = 0; ; attempt++) {
    const pick = (_: unknown, place: number): string =>
      letters[Math.floor(findChance('locator', trips.length, attempt, place) * letters.length)];
    const locator = Array.from({ length: 6 }, pick).join('');
    if (!trips.some(({ recordLocator }) => recordLocator === locator)) return locator;
  }
}

const countDays = (clock: number): number => Math.floor(clock / day);

const writePlace = (place: string, { company }: Leg): string =>
  [place, findTerminal(place, company)].filter(Boolean).join(' ');

/** The days of a trip are counted from its first one. */
const makeRide = ({ departure, minutes }: Leg, firstDay: number): Pick<Ride, 'day' | 'time' | 'minutes'> => ({
  day: countDays(departure.clock) - firstDay,
  time: new Date(departure.clock).toISOString().slice(11, 16),
  minutes,
});

/**
 * The bags included in the fare belong to the whole bound, so each leg of a bound shows the same
 * value. Null becomes undefined, as it does for the operator.
 */
const makeFlight = (leg: Leg, { fare }: Choice, firstDay: number): Flight => ({
  flight: `${leg.company} ${leg.number}`,
  from: writePlace(leg.from, leg),
  to: writePlace(leg.to, leg),
  ...makeRide(leg, firstDay),
  operatedBy: leg.operator ?? undefined,
  aircraft: leg.equipment,
  bags: fare.family.bags ?? undefined,
});

const makeTrainRide = (leg: Leg, firstDay: number): TrainRide => ({
  train: `${leg.company} ${leg.number}`,
  from: leg.from,
  to: leg.to,
  ...makeRide(leg, firstDay),
});

/**
 * Returns undefined if there are no flights, which leaves the air part of the trip empty. Three
 * ways of counting meet here: positions among the flights, positions among the web fares, and
 * flight numbers that count single legs from 1.
 */
function makeFlights(
  flights: Choice[],
  firstDay: number,
  input: CheckoutInput,
  { traveller, language }: TravellerCall,
): TripParts['air'] {
  if (flights.length === 0) return undefined;
  const { currency } = describeBuyer(traveller);
  const taxes = round(flights.reduce((sum, { fare }) => sum + fare.taxes, 0));
  const webFares = flights.filter(isWebFare);
  // Repeats a choice once for each of its legs, so that an index in this list is the position of a
  // leg in the whole trip.
  const legs = flights.flatMap((choice) => choice.option.journey.map(() => choice));
  // Translates positions among the web fares into flight numbers. With a ticketed bound of two
  // legs followed by a web fare of one leg, legs has three entries and the web fare is at position
  // 0, so findNumbers([0]) gives [3]. Ticketed flights have position -1 and are passed over. The
  // comparison is by identity, so webFares must hold the same objects as flights.
  const findNumbers = (bounds: number[]): number[] =>
    legs.flatMap((choice, index) => (bounds.includes(webFares.indexOf(choice)) ? [index + 1] : []));
  return {
    bounds: flights.map((choice) => choice.option.journey.map((leg) => makeFlight(leg, choice, firstDay))),
    fare: round(addAmounts(flights) - taxes),
    taxes,
    webFares: flights.flatMap((choice, index) => (isWebFare(choice) ? [index] : [])),
    isTicketless: flights.some(isTicketless),
    bags: findBags(input, webFares, currency).map(({ name, bounds, price }) => ({
      name: translate(name, language),
      flights: findNumbers(bounds),
      price,
    })),
  };
}

function makeTrains(trains: Choice[], firstDay: number): TripParts['rail'] {
  if (trains.length === 0) return undefined;
  return {
    journeys: trains.map(({ option }) => option.journey.map((leg) => makeTrainRide(leg, firstDay))),
    fare: addAmounts(trains),
  };
}

/** Flights on a travel pass can't be on one booking with others. */
function splitBounds(basket: Basket): Choice[][] {
  // A split needs both a flight on a pass and a ticketed flight that isn't on one. Passes combined
  // with just trains or low-cost flights stay together. In a split, the trains and low-cost
  // flights go with the ticketed flights.
  const bounds = listBounds(basket);
  const onPass = bounds.filter(isOnPass);
  const others = bounds.filter((choice) => !isOnPass(choice));
  return others.some(isTicketed) && onPass.length > 0 ? [others, onPass] : [bounds];
}

/** What has been chosen, as trips that are booked; mostly it is one. */
export function makeTrips(basket: Basket, input: CheckoutInput, call: TravellerCall): BookedTrip[] {
  const { booking, site, traveller } = call;
  const { currency } = describeBuyer(traveller);
  // Covers the whole basket, so it must not be added to both trips of a split. The group that
  // comes first in a split contains a ticketed flight, so its air part exists to carry the
  // charges.
  const charges = addCharges(basket, input, call);
  // Passed to issueLocator along with the site's trips. Without it, the two trips of a split would
  // get the same locator, as the draw depends on the number of trips.
  const made: BookedTrip[] = [];
  for (const [index, bounds] of splitBounds(basket).entries()) {
    const firstDay = Math.min(...bounds.map(({ option }) => countDays(option.journey[0].departure.clock)));
    const flights = bounds.filter((choice) => !isTrain(choice));
    const air = makeFlights(flights, firstDay, input, call);
    made.push({
      recordLocator: issueLocator([...site.trips, ...made]),
      traveller: traveller.loginName,
      name: input.tripName || undefined,
      reason: { code: booking.search?.tripReason ?? '', detail: input.tripReasonDescription || undefined },
      status: input.action === 'APPROVAL' ? 'Pending approval' : 'Confirmed',
      // Evaluated at each call, so the number of days until departure shrinks as time passes.
      start: () => firstDay - countDays(Date.now()),
      currency,
      ...(!isInPolicy(bounds) && { isOutOfPolicy: true }),
      ...(input.action === 'APPROVAL' && { approval: { isByNumber: true, chosen: input.approver?.user_id } }),
      air: air && { ...air, ...(index === 0 && charges > 0 && { charges }) },
      rail: makeTrains(bounds.filter(isTrain), firstDay),
    });
  }
  return made;
}
