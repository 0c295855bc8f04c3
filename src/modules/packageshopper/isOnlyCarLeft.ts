import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';

/**
 * Whether the traveller has removed the flight and the hotel of a package and kept the car. In this case, no conditions
 * have to be accepted.
 */
export function isOnlyCarLeft(products: SelectedProduct[]): boolean {
  const isRemoved = (type: string): boolean => products.some((product) => product.type === type && product.removed);
  return isRemoved('AIR') && isRemoved('HOTEL') && !isRemoved('CAR');
}
