import type { FullList } from '../FullList';
import type { PackagePrice } from './PackagePrice';
import type { PackageRecommendation } from './PackageRecommendation';

export interface SelectedProduct<Offer extends PackageRecommendation = PackageRecommendation> {
  /** The position of the product. */
  index: number;
  type: Offer['type'];
  /** The site proposes a copy of the offer: compare by `index`. */
  recommendation: Offer | null;
  /** A removed product keeps its offer. */
  removed?: boolean;
  /** The product's own offer while the details of another are shown in its place. */
  oldDisplay?: Offer | null;
}

/** The package as the site proposes it and the traveller changes it. */
export interface PackageSelection {
  /** In the order of the products. */
  products: FullList<SelectedProduct>;
  /** Price of the kept offers; null when one has no price or they differ in currency. */
  price: PackagePrice | null;
  dangerousGoods: boolean;
  /** The traveller has accepted the conditions. */
  conditionsCheck: boolean;
  /** All products are removed. */
  bookDisabled?: boolean;
}
