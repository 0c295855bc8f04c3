import type { PackageAvailability, PackageCombination } from '#kormex/records/packages/PackageAvailability';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/** What a combination has to hold for each product: an offer's index, or any. Null is no offer's. */
type Filter = number | null | '*';

/** The offers of the package as it is, but any of the product that is to be changed. Removed products count as well. */
export function findFilters(
  { products, selection, alternatives }: PackageAvailability,
  asked?: SelectedProduct,
): Filter[] {
  return selection.products.map(({ index, recommendation }, position) => {
    if (index === asked?.index) return '*';
    if (recommendation) return recommendation.index;
    return products[position].driver ? alternatives[position].previousRecoSelectedIndex : '*';
  });
}

export const fitsAll = ({ recos }: PackageCombination, filters: Filter[]): boolean =>
  filters.every((filter, position) => filter === '*' || filter === recos[position]);

/** The package for an offer that the others have to follow: it changes none of them, or not all, or else it is the first. */
export function findBestCombination(
  packages: PackageCombination[],
  filters: Filter[],
  driver: number,
): PackageCombination | undefined {
  const possible = packages.filter(({ recos }) => recos[driver] === filters[driver]);
  const keepsOne = ({ recos }: PackageCombination): boolean =>
    filters.some((filter, position) => position !== driver && filter === recos[position]);
  return possible.find((entry) => fitsAll(entry, filters)) ?? possible.find(keepsOne) ?? possible[0];
}
