import { readAmount } from '#kormex/js/shared/prices';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { FilterOptions } from '#kormex/records/search/SearchCache';
import type { PriceRange } from '#kormex/records/search/SearchFilter';

/** The amounts that are known. */
const listAmounts = (prices: OfferPrice[]): number[] =>
  prices.flatMap(({ displayedAmount }) => readAmount(displayedAmount) ?? []);

/** What an offer is sorted by: its first price. One without any comes last. */
export const findFirstAmount = (prices: OfferPrice[]): number => listAmounts(prices)[0] ?? Number.POSITIVE_INFINITY;

/** Compares whole amounts. An offer is not left out because its price is unknown. */
export const isInRange = (price: OfferPrice, { min, max }: PriceRange): boolean =>
  listAmounts([price])
    .map(Math.round)
    .every((amount) => amount >= min && amount <= max);

/** The ends of the filter page's price slider; nothing where no price is known. */
export function findPriceEnds(prices: OfferPrice[]): Partial<FilterOptions> {
  const amounts = listAmounts(prices).map(Math.round);
  if (amounts.length === 0) return {};
  return { minPrice: Math.min(...amounts), maxPrice: Math.max(...amounts), currency: prices[0].currency.code };
}
