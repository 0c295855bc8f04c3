import type { FoundPackages, PackageAvailability } from '#kormex/records/packages/PackageAvailability';

/** The found packages as the application keeps them: without the places of products that there are none of. */
export function readPackages(found: FoundPackages<null>): PackageAvailability {
  const { products, packages, selection } = found;
  const places = products.flatMap((product, place) => (product && selection.products[place] ? place : []));
  const pick = <Entry extends object>(list: (Entry | null)[]): Entry[] =>
    places.map((place, index) => ({ ...(list[place] as Entry), index }));
  return {
    ...found,
    products: pick(products),
    packages: packages.map(({ recos }) => ({ recos: places.map((place) => recos[place]) })),
    selection: { ...selection, products: pick(selection.products) },
    alternatives: places.map(() => ({ previousRecoSelectedIndex: null, recommendationsIndexes: [] })),
  };
}
