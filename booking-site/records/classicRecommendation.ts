import type { ClassicBound, ClassicRecommendation, ClassicSegment } from '#kormex/records/search/ClassicRecommendation';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { CurrencyCode } from '../data/places';
import type { Policy } from '../data/policies';
import type { Fare, Option } from '../offers/Option';
import { addAmounts, type Offer } from '../offers/pairs';
import { findDuration, type Leg } from '../timetable/journeys';
import { writeCompany, writeEquipment, writeJourney, writeServiceKeys, writeVendor } from './leg';
import { writeCurrency } from './price';

interface Settings {
  currency: CurrencyCode;
  policy: Policy;
}

const writeOfferPrice = (fares: Fare[], { currency }: Settings): OfferPrice => ({
  displayedAmount: String(addAmounts(fares)),
  currency: writeCurrency(currency),
  inPolicy: fares.every(({ inPolicy }) => inPolicy),
});

function writeSegment(leg: Leg, { family }: Fare, settings: Settings): ClassicSegment {
  const { code, name } = writeCompany(leg.company);
  return {
    ...writeJourney([leg]),
    ...writeServiceKeys(leg, family),
    airLineCode: code,
    airLineName: name ?? code,
    flightNumber: leg.number,
    operatedCompany: null,
    preferredVendor: writeVendor(leg.company, settings.policy),
    fareFamilyId: family.code,
    baggageAllowance: family.bags,
    cabin: { name: family.cabin },
    equipment: leg.type === 'RAIL' ? writeEquipment(leg) : null,
  };
}

const writeBound = ({ journey, type }: Option, fare: Fare, settings: Settings): ClassicBound => ({
  itinerary: writeJourney(journey),
  duration: findDuration(journey),
  stopNumber: journey.length - 1,
  segments: journey.map((leg) => writeSegment(leg, fare, settings)),
  price: writeOfferPrice([fare], settings),
  productType: type === 'RAIL' ? 'RAIL' : 'AIR',
});

/** A card of the combined list. */
export function writeClassicRecommendation({ id, bounds, fares }: Offer, settings: Settings): ClassicRecommendation {
  const [outBound, inBound] = bounds.map((option, index) => writeBound(option, fares[index], settings));
  const price = writeOfferPrice(fares, settings);
  const [{ family }] = fares;
  return {
    recommendationId: id,
    productType: outBound.productType ?? 'AIR',
    price,
    inPolicy: price.inPolicy,
    displayRank: price.inPolicy ? 1 : 0,
    isWebfare: bounds[0].type === 'WEB_FARE',
    airFranceSubscriber: false,
    afAccountId: null,
    flexibilityInfo: { changeabilityText: family.change, refundabilityText: family.refund },
    outBound,
    ...(inBound && { inBound }),
  };
}
