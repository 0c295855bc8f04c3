import type { PackageAvailability, PackageCombination } from '#kormex/records/packages/PackageAvailability';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/**
 * The offer that a combination must contain for a product: the index of the offer, or "*" for any offer. Null matches
 * no combination.
 */
type Filter = number | null | '*';

/**
 * Returns a filter for each product, including removed ones. It requires the product's current offer, if there is one.
 * For the product `unfilteredProduct`, any offer is allowed.
 */
export function createOfferFilters(
  { products, selection, alternatives }: PackageAvailability,
  unfilteredProduct?: SelectedProduct,
): Filter[] {
  return selection.products.map(({ index, recommendation }, position) => {
    if (index === unfilteredProduct?.index) return '*';
    if (recommendation) return recommendation.index;
    return products[position].driver ? alternatives[position].previousRecoSelectedIndex : '*';
  });
}

export const matchesFilters = ({ recos }: PackageCombination, filters: Filter[]): boolean =>
  filters.every((filter, position) => filter === '*' || filter === recos[position]);

/**
 * Returns the combination to use after a new offer was selected for the `driver`, the product that the others depend
 * on. Prefers a combination that keeps all other offers, then one that keeps at least one of them, then the first one.
 */
export function findBestCombination(
  combinations: PackageCombination[],
  filters: Filter[],
  driverPosition: number,
): PackageCombination | undefined {
  const candidates = combinations.filter(({ recos }) => recos[driverPosition] === filters[driverPosition]);
  const keepsAnotherOffer = ({ recos }: PackageCombination): boolean =>
    filters.some((filter, position) => position !== driverPosition && filter === recos[position]);
  return (
    candidates.find((entry) => matchesFilters(entry, filters)) ?? candidates.find(keepsAnotherOffer) ?? candidates[0]
  );
}
