import type { PageTicket } from '../PageTicket';
import type { ClassicBound, ClassicProductType } from '../search/ClassicRecommendation';
import type { OfferPrice } from '../search/OfferPrice';
import type { Justification } from '../tripPlan/JustificationReason';

/** An offer of the combined list that the traveller has taken. */
export interface ClassicChoice {
  fromClassicFlow: true;
  pageTicket: PageTicket;
  recommendationId: string;
  productType: ClassicProductType;
  outbound: ClassicBound;
  inbound?: ClassicBound;
  price: OfferPrice;
  isWebfare?: boolean;
  airFranceSubscriber: boolean;
  afAccountId?: string | null;
  /** The fare is one of the more fares, the one of `pricingSolutionId`. */
  midmarket?: true;
  pricingSolutionId?: string;
  /** Added by the controller when the choice is sent again. */
  justification?: Justification;
}
