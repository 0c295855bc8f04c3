import type { PageTicket } from '../PageTicket';
import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { OfferPrice } from '../search/OfferPrice';
import type { Recommendation } from '../search/Recommendation';

/** The price selected for the outbound or the return, if the traveller selects them separately. */
export interface BoundInput {
  price: AvailabilityPrice;
  pageTicket: PageTicket;
  recommendation: Recommendation;
}

/**
 * The price selected for the last bound: the return, or the outbound of a one-way trip. The traveller can still replace
 * this price with an alternative fare.
 */
export interface FareSelection extends Omit<BoundInput, 'price'> {
  /**
   * The selected price. An alternative fare has only the fields of `OfferPrice`, and its price is for the whole trip.
   */
  price: OfferPrice & Partial<Omit<AvailabilityPrice, keyof OfferPrice>>;
  /** Whether the traveller has selected an alternative fare for the same flights, identified by `pricingSolutionId`. */
  svmidmarket?: boolean;
  pricingSolutionId?: string;
  /** Closes the window with the fare details. This function isn't sent to the booking site. */
  closeFareDetailsWindow?: () => void;
  fromClassicFlow?: undefined;
}
