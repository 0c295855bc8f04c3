import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { BoundNumber } from '../search/Journey';
import type { PriceBaggage, PriceFareFamilies, Recommendation } from '../search/Recommendation';

/** The price that was tapped in the single view, of a train too. */
export interface SelectedFlight {
  boundNumber: BoundNumber;
  recommendation: Recommendation;
  price: AvailabilityPrice;
  baggage?: PriceBaggage;
  fareFamilyServices?: PriceFareFamilies;
  /** Position of the recommendation, not of the price, in the unfiltered list. */
  prIndex: number;
}

/** The empty record that stands for a return that is not chosen. */
export type NoFlight = { [Name in keyof SelectedFlight]?: undefined };
