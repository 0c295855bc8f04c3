/*
 * Turns priced bounds into the bound and price records of a trip plan. createPlanBound describes
 * one bound with its own prices, while createBoundTrips groups the bounds by option type and
 * prices each group as a whole. Both take the product type, itinerary and segments from
 * createBoundDetails, which writes one segment per leg, and both get one price entry per currency
 * from createPrices.
 */
import type { BoundItinerary, BoundTrip, PlanBound, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import { isTicketless, isWebFare } from '../checkout/products';
import { findTerminal } from '../data/terminals';
import type { Buyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import type { Leg } from '../timetable/journeys';
import { createCompany, createEquipment, createJourneyRecord, createOperator } from './leg';
import { areBoundsInPolicy, getTotalAmount, getTotalTaxes } from './offer';
import { createAmountsInBothCurrencies } from './price';

/** Formats a date and time as text, such as "Thu Oct 23 09:55:00 GMT 2014". */
export function formatLongDateTime(clock: number): string {
  // toUTCString gives "Thu, 23 Oct 2014 09:55:00 GMT". Without the comma it splits into six parts.
  // The sixth, "GMT", is left out here and written again in front of the year.
  const [weekday, day, month, year, time] = new Date(clock).toUTCString().replace(',', '').split(' ');
  return [weekday, month, day, time, 'GMT', year].join(' ');
}

/**
 * The fare belongs to the whole bound, so each of its segments shows the same baggage allowance.
 */
function createSegment(leg: Leg, { fare }: PricedBound): PlanSegment {
  const { type, from, to, company, number, departure, arrival } = leg;
  // A journey of this one leg gives the places where the leg itself starts and ends, not those of
  // the whole bound.
  const { origin, destination } = createJourneyRecord([leg]);
  return {
    type,
    company: createCompany(leg),
    operatedCompany: createOperator(leg),
    tripNumber: number,
    equipment: createEquipment(leg),
    origin,
    destination,
    departureDate: formatLongDateTime(departure.clock),
    arrivalDate: formatLongDateTime(arrival.clock),
    departureTerminal: findTerminal(from, company),
    arrivalTerminal: findTerminal(to, company),
    stopNumber: 0,
    baggageAllowance: fare.family.bags,
  };
}

function createBoundDetails(bound: PricedBound): Pick<PlanBound, 'productType' | 'itinerary' | 'segments'> {
  const { type, journey } = bound.option;
  const { origin, destination } = createJourneyRecord(journey);
  // Option types other than RAIL, WEB_FARE included, are written as AIR.
  return {
    productType: type === 'RAIL' ? 'RAIL' : 'AIR',
    itinerary: { origin, destination },
    segments: journey.map((leg) => createSegment(leg, bound)),
  };
}

const createBoundItinerary = (bound: PricedBound): BoundItinerary => ({
  ...createBoundDetails(bound),
  webfare: isWebFare(bound),
  ticketLessAccess: isTicketless(bound),
});

/** Returns the price of the bounds in each currency of the trip plan. */
function createPrices(bounds: PricedBound[], buyer: Buyer): PlanPrice[] {
  // The first bound alone decides isWebfare and the special program, while amount, tax and policy
  // cover all bounds. The list must not be empty, or this destructuring throws.
  const [{ option, fare }] = bounds;
  // Taxes and amounts are converted by the same function for the same buyer, because the tax is
  // matched to its amount by index below.
  const taxes = createAmountsInBothCurrencies(getTotalTaxes(bounds), buyer);
  return createAmountsInBothCurrencies(getTotalAmount(bounds), buyer).map(({ amount, currency }, index) => ({
    amount,
    displayedAmount: String(amount),
    tax: taxes[index].amount,
    currency,
    inPolicy: areBoundsInPolicy(bounds),
    isWebfare: option.type === 'WEB_FARE',
    listSpecialProgram: fare.program && [{ code: fare.program }],
  }));
}

export const createPlanBound = (bound: PricedBound, buyer: Buyer): PlanBound => ({
  ...createBoundDetails(bound),
  isWebfare: bound.option.type === 'WEB_FARE',
  prices: createPrices([bound], buyer),
});

/** Groups the bounds by type. Bounds of the same type form one product of the trip plan. */
export function createBoundTrips(bounds: PricedBound[], buyer: Buyer): BoundTrip[] {
  // A Set keeps the order of first appearance. Bounds of the types RAIL, WEB_FARE, RAIL give a
  // RAIL group with the first and third bound, then a WEB_FARE group with the second. No group is
  // empty, as createPrices requires.
  const types = [...new Set(bounds.map(({ option }) => option.type))];
  return types.map((type) => {
    const boundsOfType = bounds.filter(({ option }) => option.type === type);
    return { boundItineraryList: boundsOfType.map(createBoundItinerary), prices: createPrices(boundsOfType, buyer) };
  });
}
