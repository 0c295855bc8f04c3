import type { OfferPrice } from '../search/OfferPrice';

export interface MidMarketSegment {
  bound: 'outbound' | 'inbound';
  /** The airline code. */
  flightCode: string;
  flightNumber: string;
  /** The included baggage: "0" for none, empty if it isn't known. */
  baggageAllowance?: string | null;
  /** The cabin. If the outbound and the return are selected separately, `cabinCategory` is shown instead. */
  cabin?: { name: string } | null;
  cabinCategory?: { cabinName: string } | null;
  /** The code of the fare family. The application sets it to "-" if the site sends none. */
  fareFamily?: string | null;
  /**
   * False if the booking site can't describe the fare families. Only the value of the first outbound segment counts.
   */
  isFareFamily?: boolean;
  /** True if the fare is for one bound only. The other bound then needs its own ticket. */
  oneWayMidmarket?: boolean;
}

/**
 * The fields that the application adds to a fare from the booking site. They are included when the fare is sent back.
 */
interface AddedToFare {
  outBound?: { segments: MidMarketSegment[] };
  inBound?: { segments: MidMarketSegment[] };
  fareFamilyServiceName?: string | null;
}

/** An alternative fare for the flights of an offer. The application shows such fares under "More Fares". */
export interface MidMarketFare extends AddedToFare {
  pricingSolutionId: string;
  price: OfferPrice;
  /** The number of ticks that show how well the fare complies with the travel policy. */
  displayRank?: number | null;
  /**
   * The conditions for changes (VC) and refunds (VR). A label such as "???tx_no_refund_information???" is a
   * placeholder, which the application replaces with its own text.
   */
  flexibilityInfo?: {
    flexibilityInfoMap?: { VC?: { label: string } | null; VR?: { label: string } | null } | null;
  } | null;
  /** The flights of all bounds that the fare covers. */
  segments: MidMarketSegment[];
}
