/*
 * Builds the record of an offer level by level: the trip, its bounds, then the segments of each
 * bound. `buyer` is handed down through the levels because prices need its currency and the vendor
 * preference needs its policy. The totals and the policy check take a list of bounds, so the same
 * functions serve a whole trip or, with a list of one, a single bound.
 */
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { Buyer } from '../offers/Buyer';
import type { Fare, Offer, PricedBound } from '../offers/Offer';
import { getDuration, type Leg } from '../timetable/journeys';
import { getCabinName } from './cabin';
import {
  createCompany,
  createEquipment,
  createJourneyRecord,
  createOperator,
  createPreferredVendor,
  createServiceKeys,
} from './leg';
import { createCurrency } from './price';

/**
 * An empty list gives 0.
 */
export const getTotalAmount = (bounds: PricedBound[]): number => bounds.reduce((sum, { fare }) => sum + fare.amount, 0);

export const getTotalTaxes = (bounds: PricedBound[]): number => bounds.reduce((sum, { fare }) => sum + fare.taxes, 0);

/**
 * One bound outside the policy puts the whole list outside it. An empty list counts as within the
 * policy.
 */
export const areBoundsInPolicy = (bounds: PricedBound[]): boolean => bounds.every(({ fare }) => fare.inPolicy);

/**
 * The amount is written as a string: bounds of 120 and 80 give "200".
 */
export const createOfferPrice = (bounds: PricedBound[], { currency }: Buyer): OfferPrice => ({
  displayedAmount: String(getTotalAmount(bounds)),
  currency: createCurrency(currency),
  inPolicy: areBoundsInPolicy(bounds),
});

/** Returns the number of ticks or stars that show how much the company prefers an airline or railway. */
export const getPreferenceLevel = ([{ option }]: PricedBound[], { policy }: Buyer): number =>
  policy.vendorRatings[option.journey[0].company] ?? 1;

/**
 * The named fields come after the two spreads, so they win if a spread record has a field of the
 * same name.
 */
function createSegment(leg: Leg, fare: Fare, buyer: Buyer): ClassicSegment {
  const { code, name } = createCompany(leg);
  return {
    ...createJourneyRecord([leg]),
    ...createServiceKeys(leg, fare.family),
    airLineCode: code,
    airLineName: name,
    flightNumber: leg.number,
    operatedCompany: createOperator(leg),
    preferredVendor: createPreferredVendor(leg, buyer),
    fareFamilyId: fare.family.code,
    baggageAllowance: fare.family.bags,
    cabin: { name: getCabinName(fare.family.cabin) },
    equipment: leg.type === 'RAIL' ? createEquipment(leg) : null,
  };
}

/**
 * Stops are the gaps between legs, so a journey of three legs has two. The price covers this bound
 * alone.
 */
function createBound(bound: PricedBound, buyer: Buyer): ClassicBound {
  const { option, fare } = bound;
  const { journey, type } = option;
  return {
    itinerary: createJourneyRecord(journey),
    duration: getDuration(journey),
    stopNumber: journey.length - 1,
    segments: journey.map((leg) => createSegment(leg, fare, buyer)),
    price: createOfferPrice([bound], buyer),
    productType: type === 'RAIL' ? 'RAIL' : 'AIR',
  };
}

/** Creates the record of an offer in the combined list, which shows whole trips as cards. */
export function createOfferRecord({ id, bounds }: Offer, buyer: Buyer): ClassicRecommendation {
  // On a one-way trip `inBound` is undefined, and the spread at the end then leaves the field out.
  const [outBound, inBound] = bounds.map((bound) => createBound(bound, buyer));
  const [{ option, fare }] = bounds;
  // Only this fare program carries the buyer's AF card number. It is undefined if the buyer has no
  // cards, and null for other programs.
  const isSubscriberFare = fare.program === 'AFS';
  return {
    recommendationId: id,
    productType: option.type === 'RAIL' ? 'RAIL' : 'AIR',
    price: createOfferPrice(bounds, buyer),
    inPolicy: areBoundsInPolicy(bounds),
    displayRank: areBoundsInPolicy(bounds) ? getPreferenceLevel(bounds, buyer) : undefined,
    isWebfare: option.type === 'WEB_FARE',
    airFranceSubscriber: isSubscriberFare,
    afAccountId: isSubscriberFare ? buyer.cards?.AF : null,
    flexibilityInfo: { changeabilityText: fare.family.change, refundabilityText: fare.family.refund },
    outBound,
    ...(inBound && { inBound }),
  };
}
