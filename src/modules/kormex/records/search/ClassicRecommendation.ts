import type { MidMarketFare } from '../fares/MidMarketFare';
import type { OperatedCompany, PreferredVendor } from './Company';
import type { BoundNumber, Journey, ServiceKeys } from './Journey';
import type { OfferPrice } from './OfferPrice';
import type { PolicyData } from './PolicyData';

/**
 * Fields that the search response doesn't contain. The application adds them to a segment, and sends them to the
 * booking site with the segment.
 */
interface AddedToSegment {
  fareFamilyCode?: string | null;
  fareFamilyName?: string;
  boundIndex?: BoundNumber;
}

/** A flight or train of an offer that covers the whole trip, not just the outbound or the return. */
export interface ClassicSegment extends Journey, ServiceKeys, AddedToSegment {
  /**
   * The code of the airline. For a train, `airLineCode`, `airLineName` and `flightNumber` describe the rail provider
   * and the train.
   */
  airLineCode: string;
  airLineName: string;
  flightNumber: string;
  operatedCompany?: OperatedCompany | null;
  preferredVendor?: PreferredVendor | null;
  /** The key of the segment's fare family in `fareFamilyServices`, a field of the search response. */
  fareFamilyId?: string | number | null;
  /** The included baggage. "0" means that no bag is included. Empty or null if this isn't known. */
  baggageAllowance?: string | null;
  cabin?: { name: string } | null;
  /** The type of train. */
  equipment?: { name: string } | null;
}

/** The outbound or the return of an offer. */
export interface ClassicBound {
  itinerary: Journey;
  /** The duration in minutes. */
  duration: number;
  /** The number of segments minus one. */
  stopNumber: number;
  segments: ClassicSegment[];
  price: OfferPrice;
  productType?: ClassicProductType | null;
}

export type ClassicProductType = 'AIR' | 'RAIL';

/**
 * Fields that the page with the search results adds to its own copies of the offers. The search response doesn't
 * contain them.
 */
interface AddedToRecommendation {
  policyData?: PolicyData;
  fareFamilyServiceName?: string | null;
  /** Other fares for the same flights. Missing or null until they have been loaded. */
  midMarketList?: MidMarketFare[] | null;
  /**
   * Whether the traveller has selected a fare from `midMarketList`. The values of that fare have then replaced `price`,
   * `inPolicy` and `displayRank`.
   */
  midmarket?: boolean;
  pricingSolutionId?: string;
  midmarketChangeabilityText?: string | null;
  midmarketRefundabilityText?: string | null;
}

/** An offer for a whole trip at one price. For a round trip, this includes the return. */
export interface ClassicRecommendation extends AddedToRecommendation {
  recommendationId: string;
  productType: ClassicProductType;
  price: OfferPrice;
  inPolicy: boolean;
  /** How well the offer matches the travel policy, shown as a number of ticks or stars. */
  displayRank?: number | null;
  isWebfare: boolean;
  /** Whether this fare is for travellers with a subscriber card of the airline. */
  airFranceSubscriber: boolean;
  afAccountId?: string | null;
  /**
   * The keys of the texts about changes and refunds. The texts themselves are in the `changeability` and
   * `refundability` fields of the search response.
   */
  flexibilityInfo?: { changeabilityText?: string | null; refundabilityText?: string | null } | null;
  outBound: ClassicBound;
  inBound?: ClassicBound | null;
}
