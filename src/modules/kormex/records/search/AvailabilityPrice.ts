import type { Amount } from '../Amount';
import type { Currency } from '../Price';
import type { FareGroup } from './FareGroup';
import type { OfferPrice } from './OfferPrice';

export interface PriceIndicator {
  /**
   * "MINI_RULE_CHANGEABILITY" for a text about changes, or "MINI_RULE_REFUNDABILITY" for a text about refunds. Both
   * codes can end with "_EMPTY". The application ignores all other codes.
   */
  code: string;
  /**
   * The text to show. If it is "???tx_no_change_information???" or "???tx_no_refund_information???", the application
   * shows a text of its own instead.
   */
  displayValue: string;
}

/**
 * The price of an offer in one fare group. In the table of search results, each offer has a row and each fare group a
 * column.
 */
export interface AvailabilityPrice extends OfferPrice {
  /** To show or compare prices, use `displayedAmount` instead of `amount` and `tax`. */
  amount: Amount;
  tax: number;
  currency: Pick<Currency, 'code' | 'name'>;
  fareGroup: FareGroup;
  isLowest: boolean;
  isWebfare?: boolean;
  /**
   * The programmes to which a special fare belongs. The code of the first one is "AFS" for a subscriber's fare, or
   * "TPC" for a travel-pass fare.
   */
  listSpecialProgram?: { code: string }[] | null;
  indicatorList?: PriceIndicator[] | null;
  /**
   * `ref`, `priceRef` and `listRef` identify the price when the application requests other fares for the same flights.
   */
  ref: string;
  priceRef: number;
  /**
   * For a return price, this contains a reference for each matching outbound price. The keys are the `priceRef` of the
   * outbound prices. Null for an outbound price.
   */
  listRef?: Record<string, number> | null;
  src: string;
}
