import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';

type SearchController = Pick<PublicController, 'getIsPackageShopperEnabled' | 'getIsRebooking'>;

/**
 * Whether the traveller searches for packages. This isn't possible while the traveller is adding something to a trip
 * plan.
 */
export const isPackageSearch = (controller: SearchController): boolean =>
  controller.getIsPackageShopperEnabled() && !controller.getIsRebooking();

export const getSearchPage = (controller: SearchController): PageId =>
  isPackageSearch(controller) ? 'kormex/packageshoppersearch' : 'kormex/search';

/** Returns to the search form, which shows the search criteria that the traveller has selected. */
export function returnToSearch(controller: PublicController): void {
  globalThis.plugins?.nativeControls?.hideKeyboard();
  kormex.appCtrl.transitionBackward = true;
  kormex.appCtrl.load(getSearchPage(controller));
}
