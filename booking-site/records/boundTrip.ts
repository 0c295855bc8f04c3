import type { BoundItinerary, BoundTrip, PlanBound, PlanPrice, PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import { isTicketless, isWebFare } from '../checkout/products';
import { findTerminal } from '../data/terminals';
import type { Buyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import type { Leg } from '../timetable/journeys';
import { writeCompany, writeEquipment, writeJourney, writeOperator } from './leg';
import { addAmounts, addTaxes, isInPolicy } from './offer';
import { writeAmounts } from './price';

/** Formats a date and time as text, such as "Thu Oct 23 09:55:00 GMT 2014". */
export function writeDateText(clock: number): string {
  const [weekday, day, month, year, time] = new Date(clock).toUTCString().replace(',', '').split(' ');
  return [weekday, month, day, time, 'GMT', year].join(' ');
}

function writeSegment(leg: Leg, { fare }: Choice): PlanSegment {
  const { type, from, to, company, number, departure, arrival } = leg;
  const { origin, destination } = writeJourney([leg]);
  return {
    type,
    company: writeCompany(leg),
    operatedCompany: writeOperator(leg),
    tripNumber: number,
    equipment: writeEquipment(leg),
    origin,
    destination,
    departureDate: writeDateText(departure.clock),
    arrivalDate: writeDateText(arrival.clock),
    departureTerminal: findTerminal(from, company),
    arrivalTerminal: findTerminal(to, company),
    stopNumber: 0,
    baggageAllowance: fare.family.bags,
  };
}

function writeWay(choice: Choice): Pick<PlanBound, 'productType' | 'itinerary' | 'segments'> {
  const { type, journey } = choice.option;
  const { origin, destination } = writeJourney(journey);
  return {
    productType: type === 'RAIL' ? 'RAIL' : 'AIR',
    itinerary: { origin, destination },
    segments: journey.map((leg) => writeSegment(leg, choice)),
  };
}

const writeItinerary = (choice: Choice): BoundItinerary => ({
  ...writeWay(choice),
  webfare: isWebFare(choice),
  ticketLessAccess: isTicketless(choice),
});

/** Returns the price of the bounds in each currency of the trip plan. */
function writePrices(bounds: Choice[], buyer: Buyer): PlanPrice[] {
  const [{ option, fare }] = bounds;
  const taxes = writeAmounts(addTaxes(bounds), buyer);
  return writeAmounts(addAmounts(bounds), buyer).map(({ amount, currency }, index) => ({
    amount,
    displayedAmount: String(amount),
    tax: taxes[index].amount,
    currency,
    inPolicy: isInPolicy(bounds),
    isWebfare: option.type === 'WEB_FARE',
    listSpecialProgram: fare.program && [{ code: fare.program }],
  }));
}

export const writePlanBound = (choice: Choice, buyer: Buyer): PlanBound => ({
  ...writeWay(choice),
  isWebfare: choice.option.type === 'WEB_FARE',
  prices: writePrices([choice], buyer),
});

/** Groups the bounds by type. Bounds of the same type form one product of the trip plan. */
export function writeBoundTrips(bounds: Choice[], buyer: Buyer): BoundTrip[] {
  const types = [...new Set(bounds.map(({ option }) => option.type))];
  return types.map((type) => {
    const own = bounds.filter(({ option }) => option.type === type);
    return { boundItineraryList: own.map(writeItinerary), prices: writePrices(own, buyer) };
  });
}
