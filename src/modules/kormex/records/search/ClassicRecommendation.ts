import type { MidMarketFare } from '../fares/MidMarketFare';
import type { OperatedCompany, PreferredVendor } from './Company';
import type { BoundNumber, Journey, ServiceKeys } from './Journey';
import type { OfferPrice } from './OfferPrice';
import type { PolicyData } from './PolicyData';

/** Written by the list; they go back to the site with the segment. */
interface AddedToSegment {
  fareFamilyCode?: string | null;
  fareFamilyName?: string;
  boundIndex?: BoundNumber;
}

/** One flight or train of the combined list. */
export interface ClassicSegment extends Journey, ServiceKeys, AddedToSegment {
  /** This and the next two fields may be of a rail provider. */
  airLineCode: string;
  airLineName: string;
  flightNumber: string;
  operatedCompany?: OperatedCompany | null;
  preferredVendor?: PreferredVendor | null;
  /** Key into the answer's `fareFamilyServices`. */
  fareFamilyId?: string | number | null;
  /** "0" is no bag, empty is not known. A fare chosen among more fares overwrites this and `cabin`. */
  baggageAllowance?: string | null;
  cabin?: { name: string } | null;
  /** The kind of train. */
  equipment?: { name: string } | null;
}

/** One direction of an offer. */
export interface ClassicBound {
  itinerary: Journey;
  /** In minutes. */
  duration: number;
  /** The number of segments less one. */
  stopNumber: number;
  segments: ClassicSegment[];
  price: OfferPrice;
  productType?: ClassicProductType | null;
}

export type ClassicProductType = 'AIR' | 'RAIL';

/** Written by the list; the stored copy of the answer lacks them. */
interface AddedToRecommendation {
  policyData?: PolicyData;
  fareFamilyServiceName?: string | null;
  /** The offer's other fares; once there, even empty, they are not fetched again. */
  midMarketList?: MidMarketFare[] | null;
  /** One of the other fares has been chosen, and has overwritten `price`, `inPolicy` and `displayRank`. */
  midmarket?: boolean;
  pricingSolutionId?: string;
  midmarketChangeabilityText?: string | null;
  midmarketRefundabilityText?: string | null;
}

/** An offer of the combined list: the whole trip at one price. */
export interface ClassicRecommendation extends AddedToRecommendation {
  recommendationId: string;
  productType: ClassicProductType;
  price: OfferPrice;
  inPolicy: boolean;
  /** The number of policy ticks. */
  displayRank?: number | null;
  isWebfare: boolean;
  /** A subscriber's fare. */
  airFranceSubscriber: boolean;
  afAccountId?: string | null;
  /** Keys, not texts: they lead into the `displayTexts` of the answer's `changeability` and `refundability`. */
  flexibilityInfo?: { changeabilityText?: string | null; refundabilityText?: string | null } | null;
  outBound: ClassicBound;
  inBound?: ClassicBound | null;
}
