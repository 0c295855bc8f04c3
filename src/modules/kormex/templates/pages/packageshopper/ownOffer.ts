import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/** Puts another offer in the place of a product's own one, for the page of its details. No other page is to know. */
export function lendPlace(product: SelectedProduct, offer: PackageRecommendation): void {
  product.oldDisplay = product.recommendation;
  product.recommendation = offer;
}

export function restoreOwnOffer(product: SelectedProduct): void {
  if (!product.oldDisplay) return;
  product.recommendation = product.oldDisplay;
  product.oldDisplay = null;
}
