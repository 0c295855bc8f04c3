import { parseAmount } from '#kormex/js/shared/prices';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { FilterOptions } from '#kormex/records/search/SearchCache';
import type { PriceRange } from '#kormex/records/search/SearchFilter';

/** Returns the known amounts of the given prices. */
const listAmounts = (prices: OfferPrice[]): number[] =>
  prices.flatMap(({ displayedAmount }) => parseAmount(displayedAmount) ?? []);

/**
 * Returns the first known price of an offer, which is used for sorting. An offer without a known price counts as the
 * most expensive.
 */
export const findFirstAmount = (prices: OfferPrice[]): number => listAmounts(prices)[0] ?? Number.POSITIVE_INFINITY;

/**
 * Whether a price, rounded to a whole amount, is within the range. Also true for an unknown price, so that the filter
 * doesn't hide its offer.
 */
export const isPriceInRange = (price: OfferPrice, { min, max }: PriceRange): boolean =>
  listAmounts([price])
    .map(Math.round)
    .every((amount) => amount >= min && amount <= max);

/** Returns the lowest and highest price for the filter page's price slider, or an empty record if no price is known. */
export function getPriceRange(prices: OfferPrice[]): Partial<FilterOptions> {
  const amounts = listAmounts(prices).map(Math.round);
  if (amounts.length === 0) return {};
  return { minPrice: Math.min(...amounts), maxPrice: Math.max(...amounts), currency: prices[0].currency.code };
}
