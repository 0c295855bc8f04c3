import type { Company } from '../search/Company';
import type { OfferPrice } from '../search/OfferPrice';
import type { Recommendation } from '../search/Recommendation';

/** A bound of the trip plan, with the fare that the site has accepted for it. */
export interface PlannedFare {
  recommendation: {
    productType: Recommendation['productType'];
    segments: { company: Pick<Company, 'code'>; tripNumber: string }[];
  };
  /** If a fare is for the whole trip, each of its bounds has the same price. */
  price: OfferPrice & { isWebfare?: boolean; listSpecialProgram?: { code: string }[] | null };
}
