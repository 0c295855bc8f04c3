import type { CurrencyCode } from '../data/places';
import { type Policy, policies } from '../data/policies';
import type { Traveller } from '../data/travellers';
import { getLocalCurrency } from '../records/location';

/** The details of a traveller that determine the prices and what is within the travel policy. */
export interface Buyer {
  currency: CurrencyCode;
  policy: Policy;
  cards: Traveller['cards'];
}

export const createBuyer = ({ site, defaultAirport, cards }: Traveller): Buyer => ({
  currency: getLocalCurrency(defaultAirport),
  policy: policies[site],
  cards,
});
