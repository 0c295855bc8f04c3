import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { Buyer } from '../offers/Buyer';
import type { Choice, Fare, Offer } from '../offers/Option';
import { findDuration, type Leg } from '../timetable/journeys';
import { nameCabin } from './cabin';
import { writeCompany, writeEquipment, writeJourney, writeOperator, writeServiceKeys, writeVendor } from './leg';
import { writeCurrency } from './price';

export const addAmounts = (bounds: Choice[]): number => bounds.reduce((sum, { fare }) => sum + fare.amount, 0);

export const addTaxes = (bounds: Choice[]): number => bounds.reduce((sum, { fare }) => sum + fare.taxes, 0);

export const isInPolicy = (bounds: Choice[]): boolean => bounds.every(({ fare }) => fare.inPolicy);

export const writeOfferPrice = (bounds: Choice[], { currency }: Buyer): OfferPrice => ({
  displayedAmount: String(addAmounts(bounds)),
  currency: writeCurrency(currency),
  inPolicy: isInPolicy(bounds),
});

/** Returns the number of ticks or stars that show how much the company prefers an airline or railway. */
export const findRank = ([{ option }]: Choice[], { policy }: Buyer): number =>
  policy.vendors[option.journey[0].company] ?? 1;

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
    cabin: { name: nameCabin(fare.family.cabin) },
    equipment: leg.type === 'RAIL' ? writeEquipment(leg) : null,
  };
}

function writeBound(choice: Choice, buyer: Buyer): ClassicBound {
  const { option, fare } = choice;
  const { journey, type } = option;
  return {
    itinerary: writeJourney(journey),
    duration: findDuration(journey),
    stopNumber: journey.length - 1,
    segments: journey.map((leg) => writeSegment(leg, fare, buyer)),
    price: writeOfferPrice([choice], buyer),
    productType: type === 'RAIL' ? 'RAIL' : 'AIR',
  };
}

/** Creates the record of an offer in the combined list, which shows whole trips as cards. */
export function writeOffer({ id, bounds }: Offer, buyer: Buyer): ClassicRecommendation {
  const [outBound, inBound] = bounds.map((bound) => writeBound(bound, buyer));
  const [{ option, fare }] = bounds;
  const isSubscribers = fare.program === 'AFS';
  return {
    recommendationId: id,
    productType: option.type === 'RAIL' ? 'RAIL' : 'AIR',
    price: writeOfferPrice(bounds, buyer),
    inPolicy: isInPolicy(bounds),
    displayRank: isInPolicy(bounds) ? findRank(bounds, buyer) : undefined,
    isWebfare: option.type === 'WEB_FARE',
    airFranceSubscriber: isSubscribers,
    afAccountId: isSubscribers ? buyer.cards?.AF : null,
    flexibilityInfo: { changeabilityText: fare.family.change, refundabilityText: fare.family.refund },
    outBound,
    ...(inBound && { inBound }),
  };
}
