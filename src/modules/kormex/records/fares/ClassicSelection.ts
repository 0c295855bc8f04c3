import type { PageTicket } from '../PageTicket';
import type { ClassicBound, ClassicProductType } from '../search/ClassicRecommendation';
import type { OfferPrice } from '../search/OfferPrice';
import type { Justification } from '../tripPlan/JustificationReason';

/** The offer for a whole trip that the traveller has selected. */
export interface ClassicSelection {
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
  /** Set if the traveller has selected an alternative fare for the same flights, identified by `pricingSolutionId`. */
  midmarket?: true;
  pricingSolutionId?: string;
  /**
   * The reason for this selection. If the booking site asks for one, the controller adds it and sends the selection
   * again.
   */
  justification?: Justification;
}
