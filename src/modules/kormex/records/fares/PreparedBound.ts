import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { Itinerary, PriceFareFamilies, Recommendation, Segment } from '../search/Recommendation';

/** A tapped price of the single view, as the bound's pop-up and the fare details show it. */
export interface PreparedBound {
  recommendation: Recommendation;
  itinerary: Itinerary;
  segments: Segment[];
  productType: Recommendation['productType'];
  /** City names. */
  source: string;
  destination: string;
  /** Their local fields show the clocks of the two places. */
  departureDate: Date;
  arrivalDate: Date;
  amount: string;
  currency: string;
  fareGroupName: string;
  webfare?: boolean;
  inPolicy: boolean;
  /** A travel pass. */
  isTpc: boolean;
  segmentbaggages?: (string | null)[];
  fareFamilyServiceName?: string | null;
  fareFamilyServices?: PriceFareFamilies['fareFamilyServices'];
  /** The pop-up keeps the first, which is the `prIndex`; the fare details keep the second. */
  priceIndex?: number;
  price?: AvailabilityPrice;
}
