import type { AvailabilityPrice } from '../search/AvailabilityPrice';
import type { BoundNumber } from '../search/Journey';
import type { PriceBaggage, PriceFareFamilies, Recommendation } from '../search/Recommendation';

/** The price that the traveller has tapped in the table of outbound or return offers, with its flights or trains. */
export interface SelectedFlight {
  boundNumber: BoundNumber;
  recommendation: Recommendation;
  price: AvailabilityPrice;
  baggage?: PriceBaggage;
  fareFamilyServices?: PriceFareFamilies;
  /** The index of `recommendation` in the unfiltered list of offers. */
  prIndex: number;
}

/** An empty record. It takes the place of the return flight if none is selected. */
export type NoSelectedFlight = { [Name in keyof SelectedFlight]?: undefined };
