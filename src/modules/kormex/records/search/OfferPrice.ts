import type { Currency } from '../Price';

/** What every price of an offer says. */
export interface OfferPrice {
  /** A decimal number. */
  displayedAmount: string;
  currency: Pick<Currency, 'code'>;
  inPolicy: boolean;
}
