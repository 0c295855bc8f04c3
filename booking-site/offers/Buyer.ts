import type { CurrencyCode } from '../data/places';
import { type Policy, policies } from '../data/policies';
import type { Traveller } from '../data/travellers';
import { findCurrency } from '../records/location';

/** What decides on a traveller's prices. */
export interface Buyer {
  currency: CurrencyCode;
  policy: Policy;
  cards: Traveller['cards'];
}

export const describeBuyer = ({ site, defaultAirport, cards }: Traveller): Buyer => ({
  currency: findCurrency(defaultAirport),
  policy: policies[site],
  cards,
});
