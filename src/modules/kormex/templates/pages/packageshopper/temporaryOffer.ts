import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/**
 * Temporarily replaces the selected offer of a product with another offer, which the details page then shows. Call
 * `restoreSelectedOffer` before any other page uses the product.
 */
export function replaceOfferTemporarily(product: SelectedProduct, offer: PackageRecommendation): void {
  // If the traveller taps two offers quickly, the first one is still in `product.recommendation`. So restore the
  // selected offer before storing it in `oldDisplay`.
  restoreSelectedOffer(product);
  product.oldDisplay = product.recommendation;
  product.recommendation = offer;
}

export function restoreSelectedOffer(product: SelectedProduct): void {
  if (!product.oldDisplay) return;
  product.recommendation = product.oldDisplay;
  product.oldDisplay = null;
}
