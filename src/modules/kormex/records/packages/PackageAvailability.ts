import type { CodeAndName } from '../CodeAndName';
import type { NonEmptyList } from '../NonEmptyList';
import type { ServerMessage } from '../ServerMessage';
import type { PackageProductType, PackageRecommendation } from './PackageRecommendation';
import type { PackageSelection } from './PackageSelection';

export interface PackageProduct {
  /** The index of this product in the `products` of the search response. */
  index: number;
  type: PackageProductType;
  label: string;
  /**
   * True for the product that determines the others. If the traveller selects another offer for this product, the
   * application selects matching offers for the other products.
   */
  driver: boolean;
  /** `fromDate` and `toDate` are missing for a car, because each car offer has its own dates. */
  fromDate?: string | null;
  toDate?: string | null;
  nbNights?: number;
  messages?: ServerMessage[] | null;
  recommendations: PackageRecommendation[];
}

/** A combination of offers that can be booked together. */
export interface PackageCombination {
  /** The `index` of one offer for each product, in the same order as the products. */
  recos: NonEmptyList<number>;
}

export interface ProductAlternatives {
  /** The `index` of the offer that was selected when the traveller last removed the product from the package. */
  previousRecoSelectedIndex: number | null;
  /** The `index` of each offer that the traveller can select, in ascending order. */
  recommendationsIndexes: number[];
}

/** The fields that the responses to a package search and to a package booking have in common. */
export interface PackageOutcome {
  resultEvent?: 'success' | 'error';
  messages?: ServerMessage[] | null;
}

/** The response to a search for packages, including the package that the booking site proposes (`selection`). */
export interface FoundPackages extends PackageOutcome {
  pageTicket: string;
  /** The currency in which the total price is shown when the traveller has removed all products from the package. */
  defaultCurrency: CodeAndName;
  products: NonEmptyList<PackageProduct>;
  /**
   * The combinations of offers that can be booked together. If several of them match a selected offer equally well, the
   * first one is used.
   */
  packages: PackageCombination[];
  selection: PackageSelection;
}

export type PackageSearchResponse = FoundPackages | (PackageOutcome & { avail: FoundPackages });

/**
 * The response to a search for packages, as the application stores it. When the traveller changes the package, the
 * application replaces `messages`.
 */
export interface PackageAvailability extends FoundPackages {
  /** For each product, the offers that the traveller can select. */
  alternatives: ProductAlternatives[];
  /** True if a booking request for the package had an unclear result. The package then can't be booked again. */
  mayBeBooked?: true;
}
