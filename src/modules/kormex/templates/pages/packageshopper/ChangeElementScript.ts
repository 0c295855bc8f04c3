import { stop, type TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAvailability } from '#kormex/records/packages/PackageAvailability';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import type { PackageShopperData } from '#kormex/records/packages/PackageShopperData';
import { loadCarTerms, loadPackageDetails } from './loadPackageDetails';
import { getDetailsHandlerName, productNames } from './productNames';
import { replaceOfferTemporarily, restoreSelectedOffer } from './temporaryOffer';

/** How long the newly selected offer is shown before the page closes, in milliseconds. */
const closingDelay = 500;

interface ListedOffer {
  offer: PackageRecommendation;
  /** The position of the offer in the list, starting at 1. */
  number: number;
  /** Whether the package currently contains this offer. */
  isSelected: boolean;
}

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.ChangeElementScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    packages: PackageShopperData & { avail: PackageAvailability };
    product: SelectedProduct;
    offers: ListedOffer[];
    macro_row(entry: ListedOffer): void;
  },
  $prototype: {
    getScrollAreaId(): null {
      return null;
    },

    $dataReady(): void {
      this.packages = this.data.packageShopper as PackageShopperData & { avail: PackageAvailability };
      this.product = this.packages.selectedProduct as SelectedProduct;
      // After a visit to the details of an offer, render the whole list at once to restore its scroll position.
      this.shouldRenderAll = !!this.product.oldDisplay;
      restoreSelectedOffer(this.product);
      this.offers = this.listOffers();
      this.moduleCtrl.tracePageView(createTrackingRecord(`MOB_PackageShopperChange${productNames[this.product.type]}`));
    },

    $viewReady(): void {
      if (this.shouldRenderAll) this._getOfferListElement().scrollTop = this.packages.changePosition ?? 0;
    },
    _getOfferListElement(): HTMLElement {
      return document.getElementById('mainPageElement') as HTMLElement;
    },

    listOffers(): ListedOffer[] {
      const { index } = this.product;
      const { packageShopper } = this.moduleCtrl;
      const { recommendationsIndexes } = this.packages.avail.alternatives[index];
      return recommendationsIndexes
        .flatMap((offer) => packageShopper.getRecommendation(index, offer) ?? [])
        .map((offer, position) => ({ offer, number: position + 1, isSelected: this.isSelected(offer) }));
    },

    isSelected({ index }: PackageRecommendation): boolean {
      return index === this.product.recommendation?.index;
    },

    selectedRecommendation(event: TapEvent, offer: PackageRecommendation): void {
      stop(event);
      const { moduleCtrl, product } = this;
      // If the details of another offer are still loading, that offer temporarily replaces the product's own one. So
      // restore the product's own offer first.
      restoreSelectedOffer(product);
      moduleCtrl.packageShopper.selectProductAlternative(product, offer);
      for (const entry of this.offers) vanto.utils.Json.setValue(entry, 'isSelected', this.isSelected(entry.offer));
      this.$wait(closingDelay, () => moduleCtrl.packageShopper.navigateTemplate('kormex/packageshopper'));
    },

    /**
     * Temporarily replaces the product's own offer with the one to show on the details page. Also saves the scroll
     * position of the list.
     */
    _replaceOfferTemporarily(offer: PackageRecommendation): void {
      this.packages.changePosition = this._getOfferListElement().scrollTop;
      replaceOfferTemporarily(this.product, offer);
    },
    getDetailsHandlerName,
    displayFlightDetails(_event: TapEvent, offer: PackageRecommendation): void {
      this._replaceOfferTemporarily(offer);
      this.moduleCtrl.packageShopper.navigateTemplate('kormex/displayFlightDetails');
    },
    displayHotelDetails(_event: TapEvent, offer: HotelOffer): void {
      const { product } = this;
      const { packageShopper } = this.moduleCtrl;
      this._replaceOfferTemporarily(offer);
      const open = (): void => packageShopper.navigateTemplate('kormex/displayHotelDetails');
      if (offer.conditionsResult?.conditions) open();
      else loadPackageDetails(this, (callback) => packageShopper.getHotelConditions(product, callback), open);
    },
    displayCarDetails(_event: TapEvent, offer: CarOffer): void {
      this._replaceOfferTemporarily(offer);
      loadCarTerms(this, offer, () => this.moduleCtrl.packageShopper.navigateTemplate('kormex/displayCarDetails'));
    },
  },
});
