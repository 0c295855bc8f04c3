import type { PackageSelection } from '#kormex/records/packages/PackageSelection';

/**
 * Whether the traveller must accept conditions before the booking. This includes the conditions of removed products.
 */
export const hasConditionsToAccept = ({ products, dangerousGoods }: PackageSelection): boolean =>
  dangerousGoods || products.some(({ recommendation }) => recommendation?.purchaseConditionsAvailable);
