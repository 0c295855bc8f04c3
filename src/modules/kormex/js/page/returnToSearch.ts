import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';

type Searcher = Pick<PublicController, 'getIsPackageShopperEnabled' | 'getIsRebooking'>;

/** Nothing but flights, trains and hotels joins a trip plan. */
export const searchesPackages = (controller: Searcher): boolean =>
  controller.getIsPackageShopperEnabled() && !controller.getIsRebooking();

/** Packages have a search form of their own. */
export const findSearchPage = (controller: Searcher): PageId =>
  searchesPackages(controller) ? 'kormex/packageshoppersearch' : 'kormex/search';

/** Goes back to the search form, which shows what has been chosen for it. */
export function returnToSearch(controller: PublicController): void {
  globalThis.plugins?.nativeControls?.hideKeyboard();
  kormex.appCtrl.transitionBackward = true;
  kormex.appCtrl.load(findSearchPage(controller));
}
