import type { OfferPrice } from '#kormex/records/search/OfferPrice';
import type { FilterOptions } from '#kormex/records/search/SearchCache';

/** As the filter compares it, in whole amounts. */
export const roundAmount = ({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): number =>
  Math.round(Number(displayedAmount));

/** The ends of the filter page's price slider; nothing where no price is known. */
export function findPriceEnds(prices: OfferPrice[]): Partial<FilterOptions> {
  if (prices.length === 0) return {};
  const amounts = prices.map(roundAmount);
  return { minPrice: Math.min(...amounts), maxPrice: Math.max(...amounts), currency: prices[0].currency.code };
}
