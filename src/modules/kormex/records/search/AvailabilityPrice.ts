import type { Amount } from '../Amount';
import type { Currency } from '../Price';
import type { FareGroup } from './FareGroup';
import type { OfferPrice } from './OfferPrice';

export interface PriceIndicator {
  /** The codes that are read: "MINI_RULE_CHANGEABILITY" and "MINI_RULE_REFUNDABILITY", each also with "_EMPTY". */
  code: string;
  /** "???tx_no_change_information???" and "???tx_no_refund_information???" stand for texts of the application. */
  displayValue: string;
}

/** A cell of the single view. */
export interface AvailabilityPrice extends OfferPrice {
  /** Neither this nor `tax` is shown or compared: `displayedAmount` is. */
  amount: Amount;
  tax: number;
  currency: Pick<Currency, 'code' | 'name'>;
  fareGroup: FareGroup;
  isLowest: boolean;
  isWebfare?: boolean;
  /** Only the first programme counts: "AFS" is a subscriber's fare, "TPC" a travel pass. */
  listSpecialProgram?: { code: string }[] | null;
  indicatorList?: PriceIndicator[] | null;
  /** `ref` and the next three fields name the price when more fares are asked for. */
  ref: string;
  priceRef: number;
  /** The references of a return price, by the `priceRef` of the outbound; null on the outbound. */
  listRef?: Record<string, number> | null;
  src: string;
}
