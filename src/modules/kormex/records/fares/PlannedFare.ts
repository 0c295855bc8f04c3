import type { Company } from '../search/Company';
import type { OfferPrice } from '../search/OfferPrice';
import type { Recommendation } from '../search/Recommendation';

/** A bound of the trip plan, with the fare that the site has accepted for it. */
export interface PlannedFare {
  recommendation: {
    productType: Recommendation['productType'];
    segments: { company: Pick<Company, 'code'>; tripNumber: string }[];
  };
  /** The price of the fare. A fare for the whole trip has a single price, which is repeated in each of its bounds. */
  price: OfferPrice & { isWebfare?: boolean; listSpecialProgram?: { code: string }[] | null };
}
