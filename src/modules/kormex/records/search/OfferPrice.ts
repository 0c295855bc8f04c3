import type { Amount } from '../Amount';
import type { Currency } from '../Price';

/** What every price of an offer says. */
export interface OfferPrice {
  /** The price as it is shown; a fare without one can't be chosen. */
  displayedAmount?: Amount | null;
  currency: Pick<Currency, 'code'>;
  inPolicy: boolean;
}
