import type { PackageSelection } from '#kormex/records/packages/PackageSelection';

/** The conditions of a removed product have to be accepted as well. */
export const needsAcceptance = ({ products, dangerousGoods }: PackageSelection): boolean =>
  dangerousGoods || products.some(({ recommendation }) => recommendation?.purchaseConditionsAvailable);
