import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAvailability } from '#kormex/records/packages/PackageAvailability';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import type { PackageShopperData } from '#kormex/records/packages/PackageShopperData';
import { loadCarTerms, loadFirst } from './loadFirst';
import { lendPlace, restoreOwnOffer } from './ownOffer';
import { findOpener, productNames } from './productNames';

/** How long the newly selected offer is shown before the page closes, in milliseconds. */
const showingTime = 500;

interface Proposition {
  offer: PackageRecommendation;
  /** The position of the offer in the list, starting at 1. */
  number: number;
  /** Whether the package currently contains this offer. */
  isOwn: boolean;
}

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.ChangeElementScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    packages: PackageShopperData & { avail: PackageAvailability };
    product: SelectedProduct;
    offers: Proposition[];
    macro_row(entry: Proposition): void;
  },
  $prototype: {
    findScrollArea(): null {
      return null;
    },

    $dataReady(): void {
      this.packages = this.data.packageShopper as PackageShopperData & { avail: PackageAvailability };
      this.product = this.packages.selectedProduct as SelectedProduct;
      // After a visit to the details of an offer, render the whole list at once to restore its scroll position.
      this.isDrawnWhole = !!this.product.oldDisplay;
      restoreOwnOffer(this.product);
      this.offers = this.listOffers();
      this.moduleCtrl.tracePageView(describeUse(`MOB_PackageShopperChange${productNames[this.product.type]}`));
    },

    $viewReady(): void {
      if (this.isDrawnWhole) this._findList().scrollTop = this.packages.changePosition ?? 0;
    },
    _findList(): HTMLElement {
      return document.getElementById('mainPageElement') as HTMLElement;
    },

    listOffers(): Proposition[] {
      const { index } = this.product;
      const { packageShopper } = this.moduleCtrl;
      const { recommendationsIndexes } = this.packages.avail.alternatives[index];
      return recommendationsIndexes
        .flatMap((offer) => packageShopper.getRecommendation(index, offer) ?? [])
        .map((offer, position) => ({ offer, number: position + 1, isOwn: this.isOwn(offer) }));
    },

    isOwn({ index }: PackageRecommendation): boolean {
      return index === this.product.recommendation?.index;
    },

    selectedRecommendation(event: TapEvent, offer: PackageRecommendation): void {
      stop(event);
      const { moduleCtrl, product } = this;
      // If the details of another offer are still loading, that offer temporarily replaces the product's own one. So
      // restore the product's own offer first.
      restoreOwnOffer(product);
      moduleCtrl.packageShopper.selectProductAlternative(product, offer);
      for (const entry of this.offers) vanto.utils.Json.setValue(entry, 'isOwn', this.isOwn(entry.offer));
      this.$wait(showingTime, () => moduleCtrl.packageShopper.navigateTemplate('kormex/packageshopper'));
    },

    /**
     * Temporarily replaces the product's own offer with the one to show on the details page. Also saves the scroll
     * position of the list.
     */
    _lendPlace(offer: PackageRecommendation): void {
      this.packages.changePosition = this._findList().scrollTop;
      lendPlace(this.product, offer);
    },
    findOpener,
    displayFlightDetails(_event: TapEvent, offer: PackageRecommendation): void {
      this._lendPlace(offer);
      this.moduleCtrl.packageShopper.navigateTemplate('kormex/displayFlightDetails');
    },
    displayHotelDetails(_event: TapEvent, offer: HotelOffer): void {
      const { product } = this;
      const { packageShopper } = this.moduleCtrl;
      this._lendPlace(offer);
      const open = (): void => packageShopper.navigateTemplate('kormex/displayHotelDetails');
      if (offer.conditionsResult?.conditions) open();
      else loadFirst(this, (callback) => packageShopper.getHotelConditions(product, callback), open);
    },
    displayCarDetails(_event: TapEvent, offer: CarOffer): void {
      this._lendPlace(offer);
      loadCarTerms(this, offer, () => this.moduleCtrl.packageShopper.navigateTemplate('kormex/displayCarDetails'));
    },
  },
});
