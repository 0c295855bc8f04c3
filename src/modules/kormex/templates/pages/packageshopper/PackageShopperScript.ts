/*
 * Backs the page on which a traveller reviews the flight, hotel and car of a package, swaps or
 * removes them, reads their conditions and books. Once the data is ready, the page keeps the
 * shopper data and its availability in fields, from which the other methods read the selection.
 * Tap handlers hand a product over by storing it in `packages.selectedProduct` before they open
 * another page or a layer. Car terms and hotel conditions that aren't loaded yet are requested
 * first, and the page or layer opens in the callback. Removing, restoring and booking are left to
 * the controller's `packageShopper`.
 */
import type { PageId } from '#kormex/cfg/PageId';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { ConditionsSegment } from '#kormex/records/fares/ConditionsSegment';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { FlightOffer, PackagePlace, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAvailability } from '#kormex/records/packages/PackageAvailability';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import type { PackageShopperData } from '#kormex/records/packages/PackageShopperData';
import { hasConditionsToAccept } from '#modules/packageshopper/hasConditionsToAccept';
import { isOnlyCarLeft } from '#modules/packageshopper/isOnlyCarLeft';
import type { InstanceOf } from '#types/definitions';
import { showLayer } from './layers';
import { loadCarTerms, loadPackageDetails } from './loadPackageDetails';
import { getDetailsHandlerName } from './productNames';
import { restoreSelectedOffer } from './temporaryOffer';

/**
 * Keys into the `packageShopper.label` resources: a HOTEL product, for example, gets its title
 * from `label.hotel` and its link text from `label.changeHotel`. A new product type needs an entry
 * here, or both label lookups fail.
 */
const labelKeys = {
  AIR: { title: 'flight', change: 'changeFlight' },
  HOTEL: { title: 'hotel', change: 'changeHotel' },
  CAR: { title: 'car', change: 'changeCar' },
} as const;

/**
 * Flattens the nested place into name and code fields. A missing `stateCode` becomes undefined,
 * whereas a null `terminal` stays null.
 */
const createConditionsPlace = ({ location, city, country, stateCode }: PackagePlace, terminal: string | null) => ({
  locationName: location.name,
  locationCode: location.code,
  cityName: city.name,
  cityCode: city.code,
  countryName: country.name,
  countryCode: country.code,
  stateCode: stateCode ?? undefined,
  terminal,
});

/**
 * Renames the fields of a flight segment to those of a conditions segment. The terminals belong to
 * the segment and not to its places, so they are passed separately for each end.
 */
const createConditionsSegment = (segment: PackageSegment): ConditionsSegment => ({
  tripNumber: segment.carrierNumber,
  origin: createConditionsPlace(segment.from, segment.fromTerminal),
  destination: createConditionsPlace(segment.to, segment.toTerminal),
  departureDate: segment.fromDate,
  arrivalDate: segment.toDate,
  company: segment.supplier,
  operatedCompany: segment.operatingSupplier,
  equipment: segment.equipment,
});

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.PackageShopperScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /**
     * This is the same object as `data.packageShopper`, not a copy, so a product stored in
     * `selectedProduct` is visible to other readers of that data.
     */
    packages: PackageShopperData;
    avail: PackageAvailability;
    packageParts: InstanceOf<'modules.kormex.templates.lib.PackagePartsScript'>;
  },
  $prototype: {
    getScrollAreaId(): null {
      return null;
    },

    // Needs `packageShopper`, its `avail` and the selection to be present, because the casts check
    // nothing and the loop below would throw. Products without a stored `oldDisplay` pass through
    // the loop unchanged.
    $dataReady(): void {
      this.packages = this.data.packageShopper as PackageShopperData;
      this.avail = this.packages.avail as PackageAvailability;
      // The details page of an alternative offer temporarily replaces the selected offer of a product. Restore the
      // selected offers, in case the traveller left that page through the menu.
      this.avail.selection.products.forEach(restoreSelectedOffer);
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_PackageShopperAvail'));
    },

    getProductTitle({ type }: SelectedProduct): string {
      return this.moduleRes.res.packageShopper.label[labelKeys[type].title];
    },
    getChangeLabel({ type }: SelectedProduct): string {
      return this.moduleRes.res.packageShopper.label[labelKeys[type].change];
    },
    getDetailsHandlerName,
    /**
     * Whether the footer initially shows the conditions that the traveller has to accept. After that, the package
     * module shows and hides them.
     */
    shouldShowConditions(): boolean {
      const { products, bookDisabled } = this.avail.selection;
      return !bookDisabled && !isOnlyCarLeft(products);
    },
    /** Returns the label that names the conditions to accept before the package is booked. */
    getConditionsLabel(): string {
      const labels = this.moduleRes.res.packageShopper.label;
      // The plain space in front belongs to the optional part, so the label has no trailing space
      // without dangerous goods. The line can break there, while the non-breaking spaces keep each
      // name together with the words before it.
      const dangerousGoodsText = this.avail.selection.dangerousGoods
        ? ` ${labels.and}\u00a0${labels.dangerousGoods}`
        : '';
      return `${labels.readPurchaseLabel}\u00a0${labels.purchaseConditions}${dangerousGoodsText}`;
    },

    // Asks the controller on every call, because the number changes with the rest of the package.
    // `changeElement` needs at least 2, so a count of 1 means that there is nothing to switch to.
    countAlternatives(product: SelectedProduct): number {
      return this.moduleCtrl.packageShopper.getProductAlternatives(product).recommendationsIndexes.length;
    },
    changeElement(event: TapEvent, product: SelectedProduct): void {
      stop(event);
      // The product may have lost its alternatives since the link was rendered, because they depend on the other
      // products of the package.
      if (product.removed || this.countAlternatives(product) < 2) return;
      this._openProductPage(product, 'kormex/changeelement');
    },
    // The product is stored before navigating, because `navigateTemplate` receives only the page
    // id.
    _openProductPage(product: SelectedProduct, page: PageId): void {
      this.packages.selectedProduct = product;
      this.moduleCtrl.packageShopper.navigateTemplate(page);
    },

    // The name of this handler and of the next two must match what `getDetailsHandlerName` builds
    // from the product type, such as `displayHotelDetails` for HOTEL.
    displayFlightDetails(_event: TapEvent, product: SelectedProduct): void {
      this._openProductPage(product, 'kormex/displayFlightDetails');
    },
    displayHotelDetails(_event: TapEvent, product: SelectedProduct): void {
      this._openProductPage(product, 'kormex/displayHotelDetails');
    },
    displayCarDetails(_event: TapEvent, product: SelectedProduct): void {
      const open = (): void => this._openProductPage(product, 'kormex/displayCarDetails');
      // If the offer already has its terms, `open` runs at once. Otherwise it runs after the
      // response, and not at all if the traveller has left the page, so `selectedProduct` then
      // stays as it was.
      loadCarTerms(this, product.recommendation as CarOffer, open);
    },

    displayPurchaseConditions(event: TapEvent, product: SelectedProduct): void {
      stop(event);
      if (product.removed) return;
      // Stored before a layer opens, because `showLayer` receives only an element id. Every type
      // other than AIR takes the hotel path, which casts the offer to `HotelOffer`.
      this.packages.selectedProduct = product;
      if (product.type === 'AIR') this._showFlightConditions(product.recommendation as FlightOffer);
      else this._showHotelConditions(product);
    },
    /**
     * Opens a layer with the purchase conditions of a flight. If the site provides a short version of the fare rules,
     * this version is loaded first.
     */
    _showFlightConditions({ index, bounds: [outbound] }: FlightOffer): void {
      const { moduleCtrl } = this;
      if (warnIfDemoMode(moduleCtrl)) return;
      // Missing site parameters count as a disabled setting, so the layer then opens without a
      // request.
      if (moduleCtrl.getSiteParameters()?.SITE_ENABLE_MINI_RULES !== true) {
        showLayer('flightPurchaseLayer');
        return;
      }
      // The request below carries only the ticket, the context and the index, so the names and
      // segments are put in the controller beforehand. They come from the first bound alone, even
      // for a return trip.
      moduleCtrl.setOrigName(outbound.from.city.name);
      moduleCtrl.setDestName(outbound.to.city.name);
      moduleCtrl.setSeg(outbound.segments.map(createConditionsSegment));
      moduleCtrl.raiseEvent('miniRules.loading');
      moduleCtrl.purchaseConditions.retrieveMiniRules({
        pageTicket: moduleCtrl.getPageTicket(),
        flowContext: 'PackageShopper',
        recommendationIndex: index,
      });
    },
    _showHotelConditions(product: SelectedProduct): void {
      const offer = product.recommendation as HotelOffer;
      // Conditions that an earlier request has already stored in the offer are shown without
      // asking again.
      if (offer.conditionsResult?.conditions) {
        showLayer('hotelPurchaseLayer');
        return;
      }
      // Setting `hotelConditionsOnGoing` to true below refreshes the layer, but only if the value changes. So reset it
      // first, without a refresh.
      offer.hotelConditionsOnGoing = false;
      const { packageShopper } = this.moduleCtrl;
      loadPackageDetails(
        this,
        (callback) => packageShopper.getHotelConditions(product, callback),
        () => {
          // If the traveller has left the page before the response, neither step runs and the flag
          // stays false.
          showLayer('hotelPurchaseLayer');
          vanto.utils.Json.setValue(offer, 'hotelConditionsOnGoing', true);
        },
      );
    },
    // Unlike `displayPurchaseConditions`, this leaves `selectedProduct` unchanged and uses the
    // product only to ignore taps on a removed one.
    displayDangerousGoods(event: TapEvent, { removed }: SelectedProduct): void {
      stop(event);
      if (!removed) showLayer('dangerousLayer');
    },

    selectElement(isKept: boolean, product: SelectedProduct): void {
      const { packageShopper } = this.moduleCtrl;
      if (isKept) packageShopper.restoreProduct(product);
      else packageShopper.removeProduct(product);
    },
    acceptConditions(isAccepted: boolean): void {
      // Uses `setValue` because a plain assignment refreshes nothing. `canBook` reads this flag.
      vanto.utils.Json.setValue(this.avail.selection, 'conditionsCheck', isAccepted);
    },
    /**
     * Whether the booking button looks enabled. The checks must match those of `requestBook`, which books the package.
     */
    canBook(): boolean {
      const { selection, mayBeBooked } = this.avail;
      // With nothing to accept, acceptance counts as given even while `conditionsCheck` is false.
      const isAccepted = selection.conditionsCheck || !hasConditionsToAccept(selection);
      return !mayBeBooked && isAccepted && this.packageParts.psHelper.checkedProduct(selection.products);
    },
    // Doesn't consult `canBook`: the tap is passed on however the button looks, and `requestBook`
    // makes its own checks.
    submitPackageSelection(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.packageShopper.requestBook();
    },
  },
});
