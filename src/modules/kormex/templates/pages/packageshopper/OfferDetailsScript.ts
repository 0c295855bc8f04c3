import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import { productNames } from './productNames';

/**
 * The base script of the pages with the details of a package's flight, hotel or car. The previous page stores the offer
 * to show in `selectedProduct.recommendation`.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.OfferDetailsScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { offer: PackageRecommendation },
  $prototype: {
    getScrollAreaId(): null {
      return null;
    },

    $dataReady(): void {
      this.offer = this.data.packageShopper?.selectedProduct?.recommendation as PackageRecommendation;
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord(`MOB_PackageShopper${productNames[this.offer.type]}Details`));
    },

    /**
     * Expands or collapses a section of the page. The state is stored in the package's data, so it is preserved when
     * the traveller leaves the page and returns.
     */
    toggleFlag<Flag extends string>(owner: { [flag in Flag]?: boolean }, flag: Flag): void {
      vanto.utils.Json.setValue(owner, flag, !owner[flag]);
    },
  },
});
