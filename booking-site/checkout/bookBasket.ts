import { findReasonCode, keepBounds, listBounds } from '../basket';
import type { BookedTrip, Flight, HotelStay, Ride, TrainRide, TripParts } from '../data/BookedTrip';
import { findTerminal } from '../data/terminals';
import type { PlannedStay } from '../hotels/stays';
import { translate } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { formatTime, getDayNumber } from '../records/moment';
import { getTotalAmount, getTotalTaxes } from '../records/offer';
import { roundToCents } from '../records/price';
import type { Basket } from '../Sessions';
import type { SiteState } from '../SiteState';
import type { TravellerCall } from '../Topic';
import { getPseudoRandom } from '../timetable/chance';
import type { Leg } from '../timetable/journeys';
import { addCharges, findBags, groupWebFares } from './charges';
import type { CheckoutInput } from './input';
import { type Booked, findOutcome, isBookedInParts, type Outcome } from './outcomes';
import { isOnPass, isTicketed, isTicketless, isTrain, isWebFare } from './products';

type AirParts = NonNullable<TripParts['air']>;

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Issues an unused record locator. It isn't random, but depends only on the locators that have already been issued. */
function issueLocator({ recordLocators }: SiteState): string {
  for (let attempt = 0; ; attempt++) {
    const pick = (_: unknown, place: number): string =>
      letters[Math.floor(getPseudoRandom('locator', recordLocators.size, attempt, place) * letters.length)];
    const locator = Array.from({ length: 6 }, pick).join('');
    if (recordLocators.has(locator)) continue;
    recordLocators.add(locator);
    return locator;
  }
}

const describeHeld = (outcome: Outcome): Partial<BookedTrip> =>
  outcome === 'held' ? { status: 'Pending approval', approval: { isByNumber: true } } : {};

/**
 * Creates a trip for the traveller and adds it to the site's trips, unless the outcome is "refused". The trip is
 * confirmed unless `parts` or the outcome say otherwise.
 */
export function addTrip(
  parts: Pick<BookedTrip, 'start'> & Partial<BookedTrip>,
  { site, traveller }: TravellerCall,
  outcome: Outcome = 'booked',
): Booked {
  const trip: BookedTrip = {
    recordLocator: issueLocator(site),
    traveller: traveller.loginName,
    currency: createBuyer(traveller).currency,
    status: 'Confirmed',
    ...parts,
    ...describeHeld(outcome),
  };
  if (outcome !== 'refused') site.trips.push(trip);
  return { trip, outcome };
}

const writePlace = (place: string, { company }: Leg): string =>
  [place, findTerminal(place, company)].filter(Boolean).join(' ');

/**
 * Creates the fields that flights and train rides have in common. The day is counted from the first day of the trip.
 */
const makeRide = ({ departure, minutes }: Leg, { fare }: PricedBound, firstDay: number): Omit<Ride, 'from' | 'to'> => ({
  day: getDayNumber(departure.clock) - firstDay,
  time: formatTime(departure.clock),
  minutes,
  fareFamily: fare.family.code,
});

const makeFlight = (leg: Leg, choice: PricedBound, firstDay: number): Flight => ({
  flight: `${leg.company} ${leg.number}`,
  from: writePlace(leg.from, leg),
  to: writePlace(leg.to, leg),
  ...makeRide(leg, choice, firstDay),
  operatedBy: leg.operator ?? undefined,
  aircraft: leg.equipment,
  bags: choice.fare.family.bags ?? undefined,
});

const makeTrainRide = (leg: Leg, choice: PricedBound, firstDay: number): TrainRide => ({
  train: `${leg.company} ${leg.number}`,
  from: leg.from,
  to: leg.to,
  ...makeRide(leg, choice, firstDay),
});

/**
 * Returns the bags of the trip: those that were selected in the checkout form for web fares (flights sold on an
 * airline's own website), and those in the trip plan.
 */
function makeBags(flights: PricedBound[], basket: Basket, input: CheckoutInput, call: TravellerCall): AirParts['bags'] {
  const { currency } = createBuyer(call.traveller);
  const webFares = groupWebFares(basket).flat();
  const bags = [
    ...findBags(input, webFares, currency).map((bag) => ({
      ...bag,
      name: translate(bag.name, call.language),
      ways: bag.bounds.map((bound) => webFares[bound]),
    })),
    ...basket.bags,
  ];
  // A bag refers to its flights by their numbers, which are counted from 1 across the whole trip.
  const legs = flights.flatMap((choice) => choice.option.journey.map(() => choice));
  return bags.map(({ name, ways, price }) => ({
    name,
    flights: legs.flatMap((choice, index) => (ways.includes(choice) ? [index + 1] : [])),
    price,
  }));
}

export const makeFlights = (flights: PricedBound[], firstDay: number): AirParts => {
  const taxes = roundToCents(getTotalTaxes(flights));
  return {
    bounds: flights.map((choice) => choice.option.journey.map((leg) => makeFlight(leg, choice, firstDay))),
    fare: roundToCents(getTotalAmount(flights) - taxes),
    taxes,
    webFares: flights.flatMap((choice, index) => (isWebFare(choice) ? [index] : [])),
    isTicketless: flights.some(isTicketless),
  };
};

const makeTrains = (trains: PricedBound[], firstDay: number): NonNullable<TripParts['rail']> => ({
  journeys: trains.map((choice) => choice.option.journey.map((leg) => makeTrainRide(leg, choice, firstDay))),
  fare: getTotalAmount(trains),
});

export const makeStay = (
  { hotel, room, checkIn, checkOut }: Omit<PlannedStay, 'itemId' | 'amount'>,
  firstDay: number,
): HotelStay => ({
  hotel,
  room,
  from: getDayNumber(Date.parse(checkIn)) - firstDay,
  to: getDayNumber(Date.parse(checkOut)) - firstDay,
});

const findStart = (basket: Basket): number =>
  Math.min(
    ...listBounds(basket).map(({ option }) => option.journey[0].departure.clock),
    ...basket.stays.map(({ checkIn }) => Date.parse(checkIn)),
  );

/**
 * Returns the parts of the trip plan that are booked separately, in the order of their start. In a new trip, flights
 * paid with a travel pass can't be in the same booking as other tickets. Changes to a booked trip aren't split.
 */
function splitBasket(basket: Basket): Basket[] {
  const others = keepBounds(basket, (choice) => !isOnPass(choice));
  const isMixed = listBounds(others).some(isTicketed) && listBounds(basket).some(isOnPass);
  if (!isMixed || basket.trip) return [basket];
  return [others, { ...keepBounds(basket, isOnPass), stays: [] }].sort((a, b) => findStart(a) - findStart(b));
}

/** Splits the trip plan so that each bound and each hotel is booked separately. */
const splitWhole = (basket: Basket): Basket[] => [
  ...listBounds(basket).map((way) => ({ ...keepBounds(basket, (choice) => choice === way), stays: [] })),
  ...basket.stays.map((stay) => ({ ...basket, offers: [], bags: [], stays: [stay] })),
];

type Made = Pick<BookedTrip, 'start' | 'isOutOfPolicy' | 'air' | 'rail' | 'hotels'>;

function makeParts(basket: Basket, input: CheckoutInput, call: TravellerCall): Made {
  const bounds = listBounds(basket);
  const firstDay = getDayNumber(findStart(basket));
  const flights = bounds.filter((choice) => !isTrain(choice));
  const trains = bounds.filter(isTrain);
  const charges = roundToCents((basket.trip?.air?.charges ?? 0) + addCharges(basket, input, call));
  const bags = makeBags(flights, basket, input, call);
  return {
    start: () => firstDay - getDayNumber(Date.now()),
    isOutOfPolicy: basket.justification ? true : basket.trip?.isOutOfPolicy,
    air: flights.length > 0 ? { ...makeFlights(flights, firstDay), bags, charges, delivery: input.airMOD } : undefined,
    rail: trains.length > 0 ? { ...makeTrains(trains, firstDay), delivery: input.railMOD } : undefined,
    hotels: basket.stays.length > 0 ? basket.stays.map((stay) => makeStay(stay, firstDay)) : undefined,
  };
}

/**
 * Returns the rental cars and services of a booked trip, which a trip plan doesn't contain. Their days are recounted
 * from the trip's new first day, so that their dates stay the same.
 */
function keepDays({ cars, services, start }: BookedTrip, made: Made): Pick<TripParts, 'cars' | 'services'> {
  const shift = start() - made.start();
  return {
    cars: cars?.map((rental) => ({ ...rental, from: rental.from + shift, to: rental.to + shift })),
    services: services?.map((service) => ({
      ...service,
      legs: service.legs.map((leg) => ({ ...leg, day: leg.day + shift })),
    })),
  };
}

/**
 * Books the trip plan, either as a change to a booked trip or as a new trip. A new trip may be split into several
 * bookings.
 */
export function bookBasket(basket: Basket, input: CheckoutInput, call: TravellerCall): Booked[] {
  const { booking, site } = call;
  const needsApproval = input.action === 'APPROVAL';
  const approval = needsApproval && ({ isByNumber: true, chosen: input.approver?.user_id } as const);
  const details = {
    name: input.tripName || undefined,
    reason: {
      code: findReasonCode(basket, booking),
      detail: input.tripReasonDescription || undefined,
    },
    ...(approval && { status: 'Pending approval' as const, approval }),
  };
  const parts = isBookedInParts(site) && !basket.trip ? splitWhole(basket) : splitBasket(basket);
  return parts.map((part, position) => {
    const outcome = findOutcome(site, position);
    const { trip } = part;
    if (trip && outcome === 'refused') return { trip, outcome };
    const made = makeParts(part, input, call);
    if (trip) return { trip: Object.assign(trip, keepDays(trip, made), made, details, describeHeld(outcome)), outcome };
    return addTrip({ ...made, ...details }, call, outcome);
  });
}
