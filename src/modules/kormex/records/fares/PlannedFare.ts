import type { Company } from '../search/Company';
import type { OfferPrice } from '../search/OfferPrice';
import type { Recommendation } from '../search/Recommendation';

/** A way of the trip plan, with the fare that the site has taken for it. */
export interface PlannedFare {
  recommendation: {
    productType: Recommendation['productType'];
    segments: { company: Pick<Company, 'code'>; tripNumber: string }[];
  };
  /** A fare of the whole trip stands at each of its ways. */
  price: OfferPrice & { isWebfare?: boolean; listSpecialProgram?: { code: string }[] | null };
}
