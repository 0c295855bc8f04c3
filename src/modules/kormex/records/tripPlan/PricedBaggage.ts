import type { Amount } from '../Amount';
import type { ServerMessage } from '../ServerMessage';

export interface PricedBag {
  location: string | null;
  bagEligibilityKey: string;
  /** The price of this bag: "EUR 30". */
  price?: string | null;
  /** The price of all chosen bags together. */
  totalAmount?: Amount | null;
  currencyCode: string;
}

/** The chosen bags with the booking site's prices. */
export interface PricedBaggage {
  /** The bags in the order of the request. */
  baggagePriceList?: PricedBag[] | null;
  /** With `tooManyBags` in first place, the bags can't be added. */
  warnings?: ServerMessage[] | null;
}
