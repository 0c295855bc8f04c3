/*
 * Turns an offer into a card with its price, policy state and one or two bounds.
 * writeClassicRecommendation passes each bound with its fare to writeBound, which passes each leg
 * to writeSegment. writeOfferPrice serves both levels: it gets one fare for a bound and all fares
 * for the card.
 */
import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { Buyer } from '../offers/Buyer';
import type { Fare, Option } from '../offers/Option';
import type { Offer } from '../offers/pairs';
import { findDuration, type Leg } from '../timetable/journeys';
import { writeCompany, writeEquipment, writeJourney, writeOperator, writeServiceKeys, writeVendor } from './leg';
import { airCabins, railCabins } from './login';
import { writeCurrency } from './price';

/**
 * Adds the amounts as they are, without rounding or conversion, so the fares must share one
 * currency. An empty list gives 0.
 */
export const addAmounts = (fares: Fare[]): number => fares.reduce((sum, { amount }) => sum + amount, 0);

/**
 * One fare outside the policy puts the whole price outside it.
 */
export const writeOfferPrice = (fares: Fare[], { currency }: Buyer): OfferPrice => ({
  displayedAmount: String(addAmounts(fares)),
  currency: writeCurrency(currency),
  inPolicy: fares.every(({ inPolicy }) => inPolicy),
});

/**
 * The air cabins are searched first, so their name wins if a rail cabin has the same code. An
 * unknown code gives an empty text.
 */
export const findCabinName = ({ family }: Fare): string =>
  [...airCabins, ...railCabins].find(({ code }) => code === family.cabin)?.name ?? '';

function writeSegment(leg: Leg, fare: Fare, buyer: Buyer): ClassicSegment {
  const { code, name } = writeCompany(leg);
  return {
    ...writeJourney([leg]),
    ...writeServiceKeys(leg, fare.family),
    airLineCode: code,
    airLineName: name,
    flightNumber: leg.number,
    operatedCompany: writeOperator(leg),
    preferredVendor: writeVendor(leg, buyer),
    fareFamilyId: fare.family.code,
    baggageAllowance: fare.family.bags,
    cabin: { name: findCabinName(fare) },
    equipment: leg.type === 'RAIL' ? writeEquipment(leg) : null,
  };
}

/**
 * A journey of three legs has 3 - 1 = 2 stops, and a direct one has 0.
 */
const writeBound = ({ journey, type }: Option, fare: Fare, buyer: Buyer): ClassicBound => ({
  itinerary: writeJourney(journey),
  duration: findDuration(journey),
  stopNumber: journey.length - 1,
  segments: journey.map((leg) => writeSegment(leg, fare, buyer)),
  price: writeOfferPrice([fare], buyer),
  productType: type === 'RAIL' ? 'RAIL' : 'AIR',
});

/** A card of the combined list. */
export function writeClassicRecommendation({ id, bounds, fares }: Offer, buyer: Buyer): ClassicRecommendation {
  // Bounds and fares are matched by index, so both lists must have the same order. With a single
  // bound, inBound is undefined and the card gets no such key.
  const [outBound, inBound] = bounds.map((option, index) => writeBound(option, fares[index], buyer));
  const price = writeOfferPrice(fares, buyer);
  // The change and refund texts and the subscriber fields come from the first fare only, just as
  // the rank comes from the company of the first leg.
  const [{ family, program }] = fares;
  return {
    recommendationId: id,
    productType: bounds[0].type === 'RAIL' ? 'RAIL' : 'AIR',
    price,
    inPolicy: price.inPolicy,
    displayRank: price.inPolicy ? (buyer.policy.vendors[bounds[0].journey[0].company] ?? 1) : undefined,
    isWebfare: bounds[0].type === 'WEB_FARE',
    airFranceSubscriber: program === 'AFS',
    afAccountId: program === 'AFS' ? buyer.cards?.AF : null,
    flexibilityInfo: { changeabilityText: family.change, refundabilityText: family.refund },
    outBound,
    ...(inBound && { inBound }),
  };
}
