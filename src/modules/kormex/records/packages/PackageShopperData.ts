import type { Labels, ResourceSections } from '../ResourceSections';
import type { PackageAvailability } from './PackageAvailability';
import type { PackageSearchRequest } from './PackageSearchRequest';
import type { SelectedProduct } from './PackageSelection';

/** The data of the package module, which the pages see as `packageShopper`. */
export interface PackageShopperData {
  i18n: Labels<'packageShopper'>;
  config: ResourceSections['packageShopper']['config'];
  searchRequest?: PackageSearchRequest;
  avail?: PackageAvailability;
  /** Stays true after a search that failed, so it guards nothing. */
  callOnGoing?: boolean;
  carTermsOnGoing?: boolean;
  hotelConditionsOnGoing?: boolean;
  /** The product that the change page and the details pages show. */
  selectedProduct?: SelectedProduct;
  /** How far the change page was scrolled when it was left for the details of an offer. */
  changePosition?: number;
}
