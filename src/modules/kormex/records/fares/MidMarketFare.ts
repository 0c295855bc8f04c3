import type { OfferPrice } from '../search/OfferPrice';

export interface MidMarketSegment {
  bound: 'outbound' | 'inbound';
  /** The carrier's code. */
  flightCode: string;
  flightNumber: string;
  /** "0" is no bag, empty is not known. */
  baggageAllowance?: string | null;
  /** The combined list reads the first, the single view the second. */
  cabin?: { name: string } | null;
  cabinCategory?: { cabinName: string } | null;
  /** The family's code; the application writes "-" where the site gives none. */
  fareFamily?: string | null;
  /** False on the first outbound segment: the families have no description. */
  isFareFamily?: boolean;
  /** The fare is for one bound alone, as half of a pair of tickets. */
  oneWayMidmarket?: boolean;
}

/** Written by the list and the fare details; they go back to the site with the fare. */
interface AddedToFare {
  outBound?: { segments: MidMarketSegment[] };
  inBound?: { segments: MidMarketSegment[] };
  fareFamilyServiceName?: string | null;
}

/** One of the "more fares": another fare for the same flights, on either kind of list. */
export interface MidMarketFare extends AddedToFare {
  pricingSolutionId: string;
  price: OfferPrice;
  /** The number of policy ticks. */
  displayRank?: number | null;
  /** What may be changed (VC) and refunded (VR); a label may be one of the stand-ins of `PriceIndicator`. */
  flexibilityInfo?: {
    flexibilityInfoMap?: { VC?: { label: string } | null; VR?: { label: string } | null } | null;
  } | null;
  /** The flights of both bounds. */
  segments: MidMarketSegment[];
}
