/*
 * Turns an offer into the record of an alternative fare, with its price, rank, change and refund
 * labels and a flat list of segments. The price and rank are worked out over the offer's bounds
 * together, while each segment takes its cabin and baggage from the fare of its own bound.
 */
import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import { changes, refunds } from '../data/fares';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Offer, PricedBound } from '../offers/Offer';
import { getCabinName } from './cabin';
import { areBoundsInPolicy, createOfferPrice, getPreferenceLevel } from './offer';

type BoundName = MidMarketSegment['bound'];

/**
 * Spreading `false` adds nothing, so `oneWayMidmarket` is absent, not false, on an ordinary fare.
 */
const createSegments = (
  { option, fare }: PricedBound,
  bound: BoundName,
  isSeparateTicket: boolean,
): MidMarketSegment[] =>
  option.journey.map(({ company, number }) => ({
    bound,
    flightCode: company,
    flightNumber: number,
    baggageAllowance: fare.family.bags,
    cabin: { name: getCabinName(fare.family.cabin) },
    cabinCategory: { cabinName: getCabinName(fare.family.cabin) },
    fareFamily: fare.family.code,
    isFareFamily: true,
    ...(isSeparateTicket && { oneWayMidmarket: true }),
  }));

/**
 * Creates the record of another fare for the trip. If `separateBound` is given, the fare is a separate ticket for that
 * bound.
 */
export function createMoreFare(
  { id, bounds }: Offer,
  buyer: Buyer,
  language: string,
  separateBound?: BoundName,
): MidMarketFare {
  // The change and refund labels come from the first bound's fare, so `bounds` must not be empty.
  const [{ fare }] = bounds;
  // A separate ticket's bound may sit at index 0 even when it is the return, so the given name
  // takes priority over the position.
  const getBoundName = (index: number): BoundName => separateBound ?? (index === 0 ? 'outbound' : 'inbound');
  return {
    pricingSolutionId: id,
    price: createOfferPrice(bounds, buyer),
    displayRank: areBoundsInPolicy(bounds) ? getPreferenceLevel(bounds, buyer) : undefined,
    flexibilityInfo: {
      flexibilityInfoMap: {
        VC: { label: translate(changes[fare.family.change], language) },
        VR: { label: translate(refunds[fare.family.refund], language) },
      },
    },
    segments: bounds.flatMap((bound, index) => createSegments(bound, getBoundName(index), !!separateBound)),
  };
}
