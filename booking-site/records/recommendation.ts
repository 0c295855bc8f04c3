/*
 * Creates the rows of a flight or rail result list from journey options. A row describes the whole
 * journey, its legs as segments, and its fares as three parallel lists of prices, baggage and fare
 * families. The shared context supplies what can't be read from a single option, such as the
 * lowest amount in the list, the routes booked before and the selected outbound price. That last
 * value also decides whether the row belongs to the outbound or the return list.
 */
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';
import { changes, fareGroups, refunds } from '../data/fares';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Fare, JourneyOption } from '../offers/Offer';
import { createPriceLink, getPriceNumber } from '../offers/prices';
import { getPseudoRandomNumber } from '../timetable/chance';
import { getDuration, type Leg } from '../timetable/journeys';
import {
  createCompany,
  createEquipment,
  createJourneyRecord,
  createOperator,
  createPreferredVendor,
  createServiceKeys,
} from './leg';
import { createDateRecord } from './moment';
import { createCurrency } from './price';

/** The data that all records of a result list are created from. */
export interface ListContext {
  buyer: Buyer;
  language: string;
  /**
   * Compared with fare amounts by strict equality, so it must be in the same currency and not be
   * rounded differently.
   */
  lowestAmount: number;
  /** Identifies the price of the selected outbound if the list shows returns. Null if it shows outbounds. */
  outboundPrice: number | null;
  /** The airlines and routes that the traveller has booked before, such as "BA LHR NCE". */
  bookedRoutes: string[];
}

/**
 * The order and the spaces must match the entries in bookedRoutes, which are compared as whole
 * strings.
 */
export const getRouteKey = (airline: string, from: string, to: string): string => [airline, from, to].join(' ');

/**
 * The fixed colours and the null link come after the spread, so they win over fields of the same
 * name in the fare group data.
 */
export const createFareGroup = (id: number): FareGroup => ({
  id,
  ...fareGroups[id],
  backgroundColor: '#null',
  textColor: '#FFFFFF',
  url: null,
});

/**
 * Only the rule "unknown" gets the suffix: REFUNDABILITY then gives MINI_RULE_REFUNDABILITY_EMPTY.
 * Other rules share the plain code and differ in their displayed text.
 */
const getMiniRuleCode = (subject: string, rule: string): string =>
  `MINI_RULE_${subject}${rule === 'unknown' ? '_EMPTY' : ''}`;

function createPrice(option: JourneyOption, fare: Fare, context: ListContext): AvailabilityPrice {
  const { amount, taxes, inPolicy, family, program } = fare;
  const { buyer, language, lowestAmount, outboundPrice } = context;
  // Identifies the combination of option and fare. In a list of returns it is also linked to the
  // selected outbound price. The comparison with null below is explicit so that an outbound price
  // numbered 0 would still count as selected.
  const priceRef = getPriceNumber({ option, fare });
  return {
    displayedAmount: String(amount),
    amount,
    tax: taxes,
    currency: createCurrency(buyer.currency),
    fareGroup: createFareGroup(family.group),
    inPolicy,
    isLowest: amount === lowestAmount,
    isWebfare: option.type === 'WEB_FARE',
    listSpecialProgram: program && [{ code: program }],
    indicatorList: [
      {
        code: getMiniRuleCode('CHANGEABILITY', family.change),
        displayValue: translate(changes[family.change], language),
      },
      {
        code: getMiniRuleCode('REFUNDABILITY', family.refund),
        displayValue: translate(refunds[family.refund], language),
      },
    ],
    ref: String(option.id),
    priceRef,
    listRef: outboundPrice === null ? null : createPriceLink(outboundPrice, priceRef),
    src: 'QUINTAROLLEX',
  };
}

const createJourneyDates = ({ departure, arrival }: Pick<Leg, 'departure' | 'arrival'>) => ({
  departureDate: createDateRecord(departure).date,
  arrivalDate: createDateRecord(arrival).date,
});

/** Whether the option can be sold as a separate ticket, which is possible for direct flights. */
const canBeSoldSeparately = ({ type, journey }: JourneyOption): boolean => type === 'AIR' && journey.length === 1;

/**
 * The service keys come from the family of the first fare, so an option needs at least one fare.
 * The bound is 0 in a list of outbounds and 1 in a list of returns.
 */
function createSegment(leg: Leg, index: number, option: JourneyOption, { buyer, outboundPrice }: ListContext): Segment {
  return {
    id: index,
    ...createJourneyRecord([leg]),
    ...createJourneyDates(leg),
    ...createServiceKeys(leg, option.fares[0].family),
    stopNumber: 0,
    company: createCompany(leg),
    operatedCompany: createOperator(leg),
    tripNumber: leg.number,
    equipment: createEquipment(leg),
    duration: null,
    preferredVendor: createPreferredVendor(leg, buyer),
    boundElementId: outboundPrice === null ? 0 : 1,
    singleFare: index === 0 && canBeSoldSeparately(option),
  };
}

/** Creates a row of the single view, the result list that shows one bound at a time. */
export function createRecommendation(option: JourneyOption, context: ListContext): Recommendation {
  const { id, type, journey, fares } = option;
  const minutes = getDuration(journey);
  // Uses the airline of the first leg and the two ends of the journey. Legs from LHR to CDG and
  // from CDG to NCE that start with BA give "BA LHR NCE", whichever airline flies the second leg.
  const routeKey = getRouteKey(journey[0].company, journey[0].from, journey[journey.length - 1].to);
  // The lists of prices, baggage and fare families have one entry per fare in the same order, and
  // the last two repeat their content for each leg. Three fares on a journey with two legs give
  // three entries, each with two inner items, and a stop number of 1. Fields that belong to a
  // single leg, such as the trip number, are null for the whole journey.
  return {
    productType: type,
    isWebfare: type === 'WEB_FARE',
    itinerary: {
      id,
      ...createJourneyRecord(journey),
      ...createJourneyDates({ departure: journey[0].departure, arrival: journey[journey.length - 1].arrival }),
      stopNumber: journey.length - 1,
      duration: `${Math.floor(minutes / 60)}:${minutes % 60}`,
      tripNumber: null,
      company: null,
      equipment: null,
      operatedCompany: null,
    },
    segments: journey.map((leg, index) => createSegment(leg, index, option, context)),
    prices: fares.map((fare) => createPrice(option, fare, context)),
    baggages: fares.map(({ family }) => ({
      fareGroupId: family.group,
      segmentbaggages: journey.map(() => family.bags),
    })),
    fareFamilyList: fares.map(({ family: { group, code, name } }) => ({
      fareGroupId: group,
      fareFamilyServices: journey.map(() => ({ code, name })),
    })),
    businessSearchInfo: {
      userPastBooking: context.bookedRoutes.includes(routeKey) ? 1 : 0,
      otherTravellersBookings: getPseudoRandomNumber('others', routeKey) ** 2 / 2,
    },
  };
}
