import type { PackageProductType } from '#kormex/records/packages/PackageRecommendation';

/** Under which the pages of a product are counted. */
export const productNames = { AIR: 'Flight', HOTEL: 'Hotel', CAR: 'Car' } as const satisfies Record<
  PackageProductType,
  string
>;

/** The handler that opens the details of an offer. */
export const findOpener = ({ type }: { type: PackageProductType }) => `display${productNames[type]}Details` as const;
