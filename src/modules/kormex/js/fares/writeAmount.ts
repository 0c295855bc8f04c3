import type { OfferPrice } from '#kormex/records/search/OfferPrice';

/** The amount as the traveller sees it, without decimals. */
export function writeAmount({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): string {
  const amount = Math.round(Number.parseFloat(displayedAmount));
  return Number.isNaN(amount) ? displayedAmount : String(amount);
}
