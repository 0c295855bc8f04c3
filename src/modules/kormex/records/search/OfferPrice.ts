import type { Amount } from '../Amount';
import type { Currency } from '../Price';

/** The fields that all prices of offers have. */
export interface OfferPrice {
  /** The amount to show. If it is missing, the table of search results shows "--" instead, which can't be selected. */
  displayedAmount?: Amount | null;
  currency: Pick<Currency, 'code'>;
  inPolicy: boolean;
}
