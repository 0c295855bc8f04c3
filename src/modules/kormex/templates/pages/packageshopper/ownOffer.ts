import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/** Puts another offer in the place of a product's own one, for the page of its details. No other page is to know. */
export function lendPlace(product: SelectedProduct, offer: PackageRecommendation): void {
  // Of two quick presses, the second finds the offer that the first has lent the place
  restoreOwnOffer(product);
  product.oldDisplay = product.recommendation;
  product.recommendation = offer;
}

export function restoreOwnOffer(product: SelectedProduct): void {
  if (!product.oldDisplay) return;
  product.recommendation = product.oldDisplay;
  product.oldDisplay = null;
}
