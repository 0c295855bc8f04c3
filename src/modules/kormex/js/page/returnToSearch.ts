import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';

/** Packages have a search form of their own. */
export const findSearchPage = (controller: Pick<PublicController, 'getIsPackageShopperEnabled'>): PageId =>
  controller.getIsPackageShopperEnabled() ? 'kormex/packageshoppersearch' : 'kormex/search';

/** Goes back to the search form, which shows what has been chosen for it. */
export function returnToSearch(controller: PublicController): void {
  globalThis.plugins?.nativeControls?.hideKeyboard();
  kormex.appCtrl.transitionBackward = true;
  kormex.appCtrl.load(findSearchPage(controller));
}
