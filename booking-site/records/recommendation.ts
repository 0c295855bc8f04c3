import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import type { Recommendation, Segment } from '#kormex/records/search/Recommendation';
import { changes, fareGroups, refunds } from '../data/fares';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Fare, Option } from '../offers/Option';
import { linkPrices, numberPrice } from '../offers/prices';
import { findChance } from '../timetable/chance';
import { findDuration, type Leg } from '../timetable/journeys';
import { writeCompany, writeEquipment, writeJourney, writeOperator, writeServiceKeys, writeVendor } from './leg';
import { writeDate } from './moment';
import { writeCurrency } from './price';

/** The data that all records of a result list are created from. */
export interface ListContext {
  buyer: Buyer;
  language: string;
  lowestAmount: number;
  /** Identifies the price of the selected outbound if the list shows returns. Null if it shows outbounds. */
  outboundPrice: number | null;
  /** The airlines and routes that the traveller has booked before, such as "BA LHR NCE". */
  bookedWays: string[];
}

export const nameWay = (airline: string, from: string, to: string): string => [airline, from, to].join(' ');

export const writeFareGroup = (id: number): FareGroup => ({
  id,
  ...fareGroups[id],
  backgroundColor: '#null',
  textColor: '#FFFFFF',
  url: null,
});

const nameRule = (subject: string, rule: string): string => `MINI_RULE_${subject}${rule === 'unknown' ? '_EMPTY' : ''}`;

function writePrice(option: Option, fare: Fare, context: ListContext): AvailabilityPrice {
  const { amount, taxes, inPolicy, family, program } = fare;
  const { buyer, language, lowestAmount, outboundPrice } = context;
  const priceRef = numberPrice({ option, fare });
  return {
    displayedAmount: String(amount),
    amount,
    tax: taxes,
    currency: writeCurrency(buyer.currency),
    fareGroup: writeFareGroup(family.group),
    inPolicy,
    isLowest: amount === lowestAmount,
    isWebfare: option.type === 'WEB_FARE',
    listSpecialProgram: program && [{ code: program }],
    indicatorList: [
      { code: nameRule('CHANGEABILITY', family.change), displayValue: translate(changes[family.change], language) },
      { code: nameRule('REFUNDABILITY', family.refund), displayValue: translate(refunds[family.refund], language) },
    ],
    ref: String(option.id),
    priceRef,
    listRef: outboundPrice === null ? null : linkPrices(outboundPrice, priceRef),
    src: 'QUINTAROLLEX',
  };
}

const writeTimes = ({ departure, arrival }: Pick<Leg, 'departure' | 'arrival'>) => ({
  departureDate: writeDate(departure).date,
  arrivalDate: writeDate(arrival).date,
});

/** Whether the option can be sold as a separate ticket, which is possible for direct flights. */
const canBeSingle = ({ type, journey }: Option): boolean => type === 'AIR' && journey.length === 1;

function writeSegment(leg: Leg, index: number, option: Option, { buyer, outboundPrice }: ListContext): Segment {
  return {
    id: index,
    ...writeJourney([leg]),
    ...writeTimes(leg),
    ...writeServiceKeys(leg, option.fares[0].family),
    stopNumber: 0,
    company: writeCompany(leg),
    operatedCompany: writeOperator(leg),
    tripNumber: leg.number,
    equipment: writeEquipment(leg),
    duration: null,
    preferredVendor: writeVendor(leg, buyer),
    boundElementId: outboundPrice === null ? 0 : 1,
    singleFare: index === 0 && canBeSingle(option),
  };
}

/** Creates a row of the single view, the result list that shows one bound at a time. */
export function writeRecommendation(option: Option, context: ListContext): Recommendation {
  const { id, type, journey, fares } = option;
  const minutes = findDuration(journey);
  const way = nameWay(journey[0].company, journey[0].from, journey[journey.length - 1].to);
  return {
    productType: type,
    isWebfare: type === 'WEB_FARE',
    itinerary: {
      id,
      ...writeJourney(journey),
      ...writeTimes({ departure: journey[0].departure, arrival: journey[journey.length - 1].arrival }),
      stopNumber: journey.length - 1,
      duration: `${Math.floor(minutes / 60)}:${minutes % 60}`,
      tripNumber: null,
      company: null,
      equipment: null,
      operatedCompany: null,
    },
    segments: journey.map((leg, index) => writeSegment(leg, index, option, context)),
    prices: fares.map((fare) => writePrice(option, fare, context)),
    baggages: fares.map(({ family }) => ({
      fareGroupId: family.group,
      segmentbaggages: journey.map(() => family.bags),
    })),
    fareFamilyList: fares.map(({ family: { group, code, name } }) => ({
      fareGroupId: group,
      fareFamilyServices: journey.map(() => ({ code, name })),
    })),
    businessSearchInfo: {
      userPastBooking: context.bookedWays.includes(way) ? 1 : 0,
      otherTravellersBookings: findChance('others', way) ** 2 / 2,
    },
  };
}
