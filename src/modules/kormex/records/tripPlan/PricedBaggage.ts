import type { Amount } from '../Amount';
import type { ServerMessage } from '../ServerMessage';

export interface PricedBag {
  location: string | null;
  bagEligibilityKey: string;
  /** The price of this bag, such as "EUR 30". */
  price?: string | null;
  /** The total price of all selected bags. */
  totalAmount?: Amount | null;
  currencyCode: string;
}

/** The selected bags with the prices that the booking site has returned. */
export interface PricedBaggage {
  /** The bags, in the same order as in the request. */
  baggagePriceList?: PricedBag[] | null;
  /** If the first warning has the code `tooManyBags`, the bags can't be added. */
  warnings?: ServerMessage[] | null;
}
