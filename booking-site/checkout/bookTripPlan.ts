import type { BookedTrip, Flight, HotelStay, Ride, TrainRide, TripParts } from '../data/BookedTrip';
import { findTerminal } from '../data/terminals';
import type { PlannedStay } from '../hotels/stays';
import { translate } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { formatTime, getDayNumber } from '../records/moment';
import { getTotalAmount, getTotalTaxes } from '../records/offer';
import { roundToCents } from '../records/price';
import type { TripPlan } from '../Sessions';
import type { SiteState } from '../SiteState';
import type { TravellerContext } from '../Topic';
import { getPseudoRandomNumber } from '../timetable/chance';
import type { Leg } from '../timetable/journeys';
import { filterBounds, getTripReasonCode, listBounds } from '../tripPlan';
import { getSelectedBags, getTotalFees, groupWebFaresByOffer } from './charges';
import type { CheckoutInput } from './input';
import { getSimulatedOutcome, type Outcome, type PartBookingResult, shouldBookInParts } from './outcomes';
import { isPaidByTravelPass, isTicketed, isTicketless, isTrain, isWebFare } from './products';

type AirPart = NonNullable<TripParts['air']>;

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Issues an unused record locator. It isn't random, but depends only on the locators that have already been issued. */
function issueRecordLocator({ recordLocators }: SiteState): string {
  for (let attempt = 0; ; attempt++) {
    const pickLetter = (_: unknown, index: number): string =>
      letters[Math.floor(getPseudoRandomNumber('locator', recordLocators.size, attempt, index) * letters.length)];
    const locator = Array.from({ length: 6 }, pickLetter).join('');
    if (recordLocators.has(locator)) continue;
    recordLocators.add(locator);
    return locator;
  }
}

const getApprovalFields = (outcome: Outcome): Partial<BookedTrip> =>
  outcome === 'held' ? { status: 'Pending approval', approval: { isInAnyOrder: true } } : {};

/**
 * Creates a trip for the traveller and adds it to the site's trips, unless the outcome is "refused". The trip is
 * confirmed unless `parts` or the outcome say otherwise.
 */
export function addTrip(
  parts: Pick<BookedTrip, 'start'> & Partial<BookedTrip>,
  { site, traveller }: TravellerContext,
  outcome: Outcome = 'booked',
): PartBookingResult {
  const trip: BookedTrip = {
    recordLocator: issueRecordLocator(site),
    traveller: traveller.loginName,
    currency: createBuyer(traveller).currency,
    status: 'Confirmed',
    ...parts,
    ...getApprovalFields(outcome),
  };
  if (outcome !== 'refused') site.trips.push(trip);
  return { trip, outcome };
}

const formatPlaceWithTerminal = (place: string, { company }: Leg): string =>
  [place, findTerminal(place, company)].filter(Boolean).join(' ');

/**
 * Creates the fields that flights and train rides have in common. The day is counted from the first day of the trip.
 */
const createRideFields = (
  { departure, minutes }: Leg,
  { fare }: PricedBound,
  firstDay: number,
): Omit<Ride, 'from' | 'to'> => ({
  day: getDayNumber(departure.clock) - firstDay,
  time: formatTime(departure.clock),
  minutes,
  fareFamily: fare.family.code,
});

const createFlight = (leg: Leg, bound: PricedBound, firstDay: number): Flight => ({
  flight: `${leg.company} ${leg.number}`,
  from: formatPlaceWithTerminal(leg.from, leg),
  to: formatPlaceWithTerminal(leg.to, leg),
  ...createRideFields(leg, bound, firstDay),
  operatedBy: leg.operator ?? undefined,
  aircraft: leg.equipment,
  bags: bound.fare.family.bags ?? undefined,
});

const createTrainRide = (leg: Leg, bound: PricedBound, firstDay: number): TrainRide => ({
  train: `${leg.company} ${leg.number}`,
  from: leg.from,
  to: leg.to,
  ...createRideFields(leg, bound, firstDay),
});

/**
 * Returns the bags of the trip: those that were selected in the checkout form for web fares (flights sold on an
 * airline's own website), and those in the trip plan.
 */
function createBags(
  flights: PricedBound[],
  plan: TripPlan,
  input: CheckoutInput,
  context: TravellerContext,
): AirPart['bags'] {
  const { currency } = createBuyer(context.traveller);
  const webFares = groupWebFaresByOffer(plan).flat();
  const bags = [
    ...getSelectedBags(input, webFares, currency).map((bag) => ({
      ...bag,
      name: translate(bag.name, context.language),
      bounds: bag.bounds.map((bound) => webFares[bound]),
    })),
    ...plan.bags,
  ];
  // A bag refers to its flights by their numbers, which are counted from 1 across the whole trip.
  const legs = flights.flatMap((bound) => bound.option.journey.map(() => bound));
  return bags.map(({ name, bounds, price }) => ({
    name,
    flights: legs.flatMap((bound, index) => (bounds.includes(bound) ? [index + 1] : [])),
    price,
  }));
}

export const createAirPart = (flights: PricedBound[], firstDay: number): AirPart => {
  const taxes = roundToCents(getTotalTaxes(flights));
  return {
    bounds: flights.map((bound) => bound.option.journey.map((leg) => createFlight(leg, bound, firstDay))),
    fare: roundToCents(getTotalAmount(flights) - taxes),
    taxes,
    webFareIndexes: flights.flatMap((bound, index) => (isWebFare(bound) ? [index] : [])),
    isTicketless: flights.some(isTicketless),
  };
};

const createRailPart = (trains: PricedBound[], firstDay: number): NonNullable<TripParts['rail']> => ({
  journeys: trains.map((bound) => bound.option.journey.map((leg) => createTrainRide(leg, bound, firstDay))),
  fare: getTotalAmount(trains),
});

export const createHotelStay = (
  { hotel, room, checkIn, checkOut }: Omit<PlannedStay, 'itemId' | 'amount'>,
  firstDay: number,
): HotelStay => ({
  hotel,
  room,
  from: getDayNumber(Date.parse(checkIn)) - firstDay,
  to: getDayNumber(Date.parse(checkOut)) - firstDay,
});

const getPlanStartTime = (plan: TripPlan): number =>
  Math.min(
    ...listBounds(plan).map(({ option }) => option.journey[0].departure.clock),
    ...plan.stays.map(({ checkIn }) => Date.parse(checkIn)),
  );

/**
 * Returns the parts of the trip plan that are booked separately, in the order of their start. In a new trip, flights
 * paid with a travel pass can't be in the same booking as other tickets. Changes to a booked trip aren't split.
 */
function splitByTravelPass(plan: TripPlan): TripPlan[] {
  const planWithoutPass = filterBounds(plan, (bound) => !isPaidByTravelPass(bound));
  const isMixed = listBounds(planWithoutPass).some(isTicketed) && listBounds(plan).some(isPaidByTravelPass);
  if (!isMixed || plan.trip) return [plan];
  return [planWithoutPass, { ...filterBounds(plan, isPaidByTravelPass), stays: [] }].sort(
    (a, b) => getPlanStartTime(a) - getPlanStartTime(b),
  );
}

/** Splits the trip plan so that each bound and each hotel is booked separately. */
const splitIntoElements = (plan: TripPlan): TripPlan[] => [
  ...listBounds(plan).map((bound) => ({ ...filterBounds(plan, (other) => other === bound), stays: [] })),
  ...plan.stays.map((stay) => ({ ...plan, offers: [], bags: [], stays: [stay] })),
];

type NewTripParts = Pick<BookedTrip, 'start' | 'isOutOfPolicy' | 'air' | 'rail' | 'hotels'>;

function createTripParts(plan: TripPlan, input: CheckoutInput, context: TravellerContext): NewTripParts {
  const bounds = listBounds(plan);
  const firstDay = getDayNumber(getPlanStartTime(plan));
  const flights = bounds.filter((bound) => !isTrain(bound));
  const trains = bounds.filter(isTrain);
  const charges = roundToCents((plan.trip?.air?.charges ?? 0) + getTotalFees(plan, input, context));
  const bags = createBags(flights, plan, input, context);
  return {
    start: () => firstDay - getDayNumber(Date.now()),
    isOutOfPolicy: plan.justification ? true : plan.trip?.isOutOfPolicy,
    air:
      flights.length > 0 ? { ...createAirPart(flights, firstDay), bags, charges, delivery: input.airMOD } : undefined,
    rail: trains.length > 0 ? { ...createRailPart(trains, firstDay), delivery: input.railMOD } : undefined,
    hotels: plan.stays.length > 0 ? plan.stays.map((stay) => createHotelStay(stay, firstDay)) : undefined,
  };
}

/**
 * Returns the rental cars and services of a booked trip, which a trip plan doesn't contain. Their days are recounted
 * from the trip's new first day, so that their dates stay the same.
 */
function adjustCarAndServiceDays(
  { cars, services, start }: BookedTrip,
  newParts: NewTripParts,
): Pick<TripParts, 'cars' | 'services'> {
  const shift = start() - newParts.start();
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
export function bookTripPlan(plan: TripPlan, input: CheckoutInput, context: TravellerContext): PartBookingResult[] {
  const { booking, site } = context;
  const needsApproval = input.action === 'APPROVAL';
  const approval = needsApproval && ({ isInAnyOrder: true, selectedApprover: input.approver?.user_id } as const);
  const details = {
    name: input.tripName || undefined,
    reason: {
      code: getTripReasonCode(plan, booking),
      detail: input.tripReasonDescription || undefined,
    },
    ...(approval && { status: 'Pending approval' as const, approval }),
  };
  const parts = shouldBookInParts(site) && !plan.trip ? splitIntoElements(plan) : splitByTravelPass(plan);
  return parts.map((part, position) => {
    const outcome = getSimulatedOutcome(site, position);
    const { trip } = part;
    if (trip && outcome === 'refused') return { trip, outcome };
    const newParts = createTripParts(part, input, context);
    if (trip)
      return {
        trip: Object.assign(
          trip,
          adjustCarAndServiceDays(trip, newParts),
          newParts,
          details,
          getApprovalFields(outcome),
        ),
        outcome,
      };
    return addTrip({ ...newParts, ...details }, context, outcome);
  });
}
