import { readAmount } from '#kormex/js/shared/prices';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';

/** The amount as the traveller sees it, without decimals. */
export function writeAmount({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): string {
  const amount = readAmount(displayedAmount);
  return String(amount === undefined ? (displayedAmount ?? '') : Math.round(amount));
}
