import type { PageTicket } from '../PageTicket';
import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { OfferPrice } from '../search/OfferPrice';
import type { Recommendation } from '../search/Recommendation';

/** A price of the single view that the traveller has taken. */
export interface BoundInput {
  price: AvailabilityPrice;
  pageTicket: PageTicket;
  recommendation: Recommendation;
}

/** The last bound's input, with what the traveller then chose in the fare details. */
export interface FareChoice extends Omit<BoundInput, 'price'> {
  /** The tapped price. From the list of more fares it is that of the whole trip, and lacks what only a cell has. */
  price: OfferPrice & Partial<Omit<AvailabilityPrice, keyof OfferPrice>>;
  /** The fare is one of the more fares, the one of `pricingSolutionId`. */
  svmidmarket?: boolean;
  pricingSolutionId?: string;
  /** Never reaches the site. */
  closeFareDetailsWindow?: () => void;
  fromClassicFlow?: undefined;
}
