import { describeUse } from '#kormex/js/shared/describeUse';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import { productNames } from './productNames';

/** Shows the offer that the page before has put into the chosen product. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.OfferDetailsScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { offer: PackageRecommendation },
  $prototype: {
    findScrollArea(): null {
      return null;
    },

    $dataReady(): void {
      this.offer = this.data.packageShopper?.selectedProduct?.recommendation as PackageRecommendation;
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(describeUse(`MOB_PackageShopper${productNames[this.offer.type]}Details`));
    },

    /** Opens or closes a section; it stays so for as long as the package is there. */
    flip<Flag extends string>(owner: { [flag in Flag]?: boolean }, flag: Flag): void {
      vanto.utils.Json.setValue(owner, flag, !owner[flag]);
    },
  },
});
