import type { Labels, ResourceSections } from '../ResourceSections';
import type { PackageAvailability } from './PackageAvailability';
import type { PackageSearchRequest } from './PackageSearchRequest';
import type { SelectedProduct } from './PackageSelection';

/** The data of the module that searches for packages and books them. Pages access it as `packageShopper`. */
export interface PackageShopperData {
  i18n: Labels<'packageShopper'>;
  config: ResourceSections['packageShopper']['config'];
  searchRequest?: PackageSearchRequest;
  avail?: PackageAvailability;
  /**
   * True during a search or a booking. It also stays true after a failed search, so don't use it to block other
   * actions.
   */
  callOnGoing?: boolean;
  carTermsOnGoing?: boolean;
  hotelConditionsOnGoing?: boolean;
  /** The product whose details are shown, or for which the traveller is selecting another offer. */
  selectedProduct?: SelectedProduct;
  /**
   * The scroll position of the page with the alternative offers, saved when the traveller opens the details of an
   * offer.
   */
  changePosition?: number;
}
