import type { BaggageSelection } from './BaggageSelection';

/**
 * The total price of the trip including its bags. `bagPrices` can contain the same total a second time, in another
 * currency.
 */
export interface BagTotal {
  /** A decimal number, such as "120.5". */
  displayedAmount: string;
  currency: { code: string };
}

/** The response after bags have been added to the trip plan. */
export interface BaggagePriceResponse {
  bagPrices: BagTotal[];
}

/** The total price after bags have been added, together with the bags that the application has sent. */
export interface BaggagePrice extends Partial<BaggagePriceResponse> {
  baggageInput?: BaggageSelection;
}
