import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';

type Searcher = Pick<PublicController, 'getIsPackageShopperEnabled' | 'getIsRebooking'>;

/**
 * Whether the traveller searches for packages. This isn't possible while the traveller is adding something to a trip
 * plan.
 */
export const searchesPackages = (controller: Searcher): boolean =>
  controller.getIsPackageShopperEnabled() && !controller.getIsRebooking();

export const findSearchPage = (controller: Searcher): PageId =>
  searchesPackages(controller) ? 'kormex/packageshoppersearch' : 'kormex/search';

/** Returns to the search form, which shows the search criteria that the traveller has selected. */
export function returnToSearch(controller: PublicController): void {
  globalThis.plugins?.nativeControls?.hideKeyboard();
  kormex.appCtrl.transitionBackward = true;
  kormex.appCtrl.load(findSearchPage(controller));
}
