import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import { changes, refunds } from '../data/fares';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Choice, Offer } from '../offers/Option';
import { nameCabin } from './cabin';
import { findRank, isInPolicy, writeOfferPrice } from './offer';

type BoundName = MidMarketSegment['bound'];

const writeSegments = ({ option, fare }: Choice, bound: BoundName, isSingle: boolean): MidMarketSegment[] =>
  option.journey.map(({ company, number }) => ({
    bound,
    flightCode: company,
    flightNumber: number,
    baggageAllowance: fare.family.bags,
    cabin: { name: nameCabin(fare.family.cabin) },
    cabinCategory: { cabinName: nameCabin(fare.family.cabin) },
    fareFamily: fare.family.code,
    isFareFamily: true,
    ...(isSingle && { oneWayMidmarket: true }),
  }));

/**
 * Creates the record of another fare for the trip. If `single` is given, the fare is a separate ticket for that bound.
 */
export function writeMoreFare(
  { id, bounds }: Offer,
  buyer: Buyer,
  language: string,
  single?: BoundName,
): MidMarketFare {
  const [{ fare }] = bounds;
  const nameOf = (index: number): BoundName => single ?? (index === 0 ? 'outbound' : 'inbound');
  return {
    pricingSolutionId: id,
    price: writeOfferPrice(bounds, buyer),
    displayRank: isInPolicy(bounds) ? findRank(bounds, buyer) : undefined,
    flexibilityInfo: {
      flexibilityInfoMap: {
        VC: { label: translate(changes[fare.family.change], language) },
        VR: { label: translate(refunds[fare.family.refund], language) },
      },
    },
    segments: bounds.flatMap((bound, index) => writeSegments(bound, nameOf(index), !!single)),
  };
}
