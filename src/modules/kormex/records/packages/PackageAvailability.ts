import type { CodeAndName } from '../CodeAndName';
import type { FullList } from '../FullList';
import type { ServerMessage } from '../ServerMessage';
import type { PackageProductType, PackageRecommendation } from './PackageRecommendation';
import type { PackageSelection } from './PackageSelection';

export interface PackageProduct {
  /** The product's position. */
  index: number;
  type: PackageProductType;
  label: string;
  /** All its offers can be chosen, and the other products follow. */
  driver: boolean;
  /** A car has its dates in its offers. */
  fromDate?: string | null;
  toDate?: string | null;
  nbNights?: number;
  messages?: ServerMessage[] | null;
  recommendations: PackageRecommendation[];
}

/** An allowed package. */
export interface PackageCombination {
  /** The `index` of one offer for each product. */
  recos: FullList<number>;
}

export interface ProductAlternatives {
  /** The offer that the product had when it was last removed. */
  previousRecoSelectedIndex: number | null;
  /** Ascending. */
  recommendationsIndexes: number[];
}

/** How a search or a booking went. A warning may come with packages, or stand in their place. */
export interface PackageOutcome {
  resultEvent?: 'success' | 'error';
  messages?: ServerMessage[] | null;
}

/** What the booking site has found. */
export interface FoundPackages extends PackageOutcome {
  pageTicket: string;
  /** Currency of the total when nothing is kept. */
  defaultCurrency: CodeAndName;
  products: FullList<PackageProduct>;
  /** The earlier one wins a tie. */
  packages: PackageCombination[];
  selection: PackageSelection;
}

export type PackageSearchAnswer = FoundPackages | (PackageOutcome & { avail: FoundPackages });

/** The found packages as the application keeps them; the messages are those of the traveller's last change. */
export interface PackageAvailability extends FoundPackages {
  /** The offers of each product, in the order of the products. */
  alternatives: ProductAlternatives[];
}
