import type { BaggageChoice } from './BaggageChoice';

/** A list of these gives the total of the trip with its bags, then the same in a second currency. */
export interface BagTotal {
  /** "120.5". */
  displayedAmount: string;
  currency: { code: string };
}

/** What the booking site says when bags have been added to the trip plan. */
export interface BaggagePriceAnswer {
  bagPrices: BagTotal[];
}

/** The price of the added bags, kept with the bags that were sent. */
export interface BaggagePrice extends Partial<BaggagePriceAnswer> {
  baggageInput?: BaggageChoice;
}
