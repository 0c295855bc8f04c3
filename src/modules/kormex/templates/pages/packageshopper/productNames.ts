import type { PackageProductType } from '#kormex/records/packages/PackageRecommendation';

/** The product names that are used in usage statistics and in handler names such as `displayFlightDetails`. */
export const productNames = { AIR: 'Flight', HOTEL: 'Hotel', CAR: 'Car' } as const satisfies Record<
  PackageProductType,
  string
>;

/** Returns the name of the handler that opens the details of an offer. */
export const getDetailsHandlerName = ({ type }: { type: PackageProductType }) =>
  `display${productNames[type]}Details` as const;
