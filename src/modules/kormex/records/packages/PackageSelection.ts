import type { NonEmptyList } from '../NonEmptyList';
import type { PackagePrice } from './PackagePrice';
import type { PackageRecommendation } from './PackageRecommendation';

export interface SelectedProduct<Offer extends PackageRecommendation = PackageRecommendation> {
  /** The index of this product in the `products` of the search response. */
  index: number;
  type: Offer['type'];
  /**
   * The selected offer. In the response, this is a copy of an offer in the search results. The application replaces the
   * copy with the original.
   */
  recommendation: Offer | null;
  /** Whether the traveller has removed the product from the package. The product keeps its `recommendation`. */
  removed?: boolean;
  /**
   * The selected offer while the traveller views the details of another offer. During that time, `recommendation`
   * contains the other offer.
   */
  oldDisplay?: Offer | null;
}

/** The package to book. It starts as the booking site's proposal, and the traveller can change it. */
export interface PackageSelection {
  /** One entry for each product, in the same order as the `products` of the search response. */
  products: NonEmptyList<SelectedProduct>;
  /**
   * The total price of the products that haven't been removed. Null if one of them has no price, or if their currencies
   * differ.
   */
  price: PackagePrice | null;
  dangerousGoods: boolean;
  /**
   * Whether the traveller has accepted the conditions. Also true if the traveller has removed the flight and the hotel
   * and kept the car, because there is nothing to accept then.
   */
  conditionsCheck: boolean;
  /** True if all products are removed. */
  bookDisabled?: boolean;
}
