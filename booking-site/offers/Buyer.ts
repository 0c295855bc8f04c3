import type { CurrencyCode } from '../data/places';
import { type Policy, policies } from '../data/policies';
import type { Traveller } from '../data/travellers';
import { findCurrency } from '../records/location';

/** The details of a traveller that determine the prices and what is within the travel policy. */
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
