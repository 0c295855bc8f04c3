import type { PageId } from '#kormex/cfg/PageId';
import { isSessionEndMessage } from '#kormex/controller/server/messageRules';
import { readResponse } from '#kormex/controller/server/readResponse';
import { isPackageSearchResult } from '#kormex/controller/server/responseShapes';
import type { ActionResponse, ResponseModel, ResponseTo } from '#kormex/controller/server/responses';
import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { addAmounts } from '#kormex/js/shared/prices';
import { parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import { listOfferParts } from '#kormex/js/trips/tripParts';
import type { InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import type { TripPart } from '#kormex/records/booking/ConfirmationData';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type {
  FoundPackages,
  PackageAvailability,
  PackageSearchResponse,
  ProductAlternatives,
} from '#kormex/records/packages/PackageAvailability';
import type { PackageBookAnswer, PackageConfirmation } from '#kormex/records/packages/PackageBookAnswer';
import type { PackageBookRequest } from '#kormex/records/packages/PackageBookRequest';
import type { PackagePrice } from '#kormex/records/packages/PackagePrice';
import type { PackageRecommendation } from '#kormex/records/packages/PackageRecommendation';
import type { PackageSearchRequest } from '#kormex/records/packages/PackageSearchRequest';
import type { PackageSelection, SelectedProduct } from '#kormex/records/packages/PackageSelection';
import type { PackageShopperData } from '#kormex/records/packages/PackageShopperData';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { Callback, EventOf, RaisesEventsOf } from '#types/definitions';
import { createOfferFilters, findBestCombination, matchesFilters } from './combinations';
import { hasConditionsToAccept } from './hasConditionsToAccept';
import { isOnlyCarLeft } from './isOnlyCarLeft';

type Notice = Pick<ServerMessage, 'localizedMessage' | 'code' | 'type'>;

interface Notices {
  errors: Notice[];
  warnings: Notice[];
  /** Messages of type "I" (information). If there is no package, they may explain why. */
  infos: Notice[];
}

/** Reads a message. If its first sub-message has a text and a code, those are used, because they are more specific. */
function getSpecificMessage(message: ServerMessage): Notice {
  const [detail] = message.subMessages ?? [];
  const { localizedMessage, code } = detail?.localizedMessage && detail.code ? detail : message;
  return { localizedMessage, code, type: message.type };
}

/** The package that a booking request was sent for, and the parts that were to be booked. */
interface RequestedPackage {
  avail?: PackageAvailability;
  requestedParts: TripPart[];
}

const isProductKept = ({ removed }: SelectedProduct): boolean => !removed;

/** Searches for packages of flight, hotel and car, applies the traveller's changes to them, and books them. */
export default Vanto.classDefinition({
  $classpath: 'modules.packageshopper.PackageShopper',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.packageshopper.IPackageShopper'],
  $statics: { $publicInterfaceName: 'modules.packageshopper.IPackageShopper' },
  $fields: {} as RaisesEventsOf<'modules.packageshopper.IPackageShopper'> & {
    _data: PackageShopperData;
    getData(): PackageShopperData;
    /** True if the car is the only product left in the package, so there are no conditions to accept. */
    noNeedToCheckConditions: boolean;
    /** The package that was booked last, and the booking site's response. */
    __booked: { avail: PackageAvailability; confirmationData: PackageConfirmation } | null;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.noNeedToCheckConditions = false;
    this.__booked = null;
  },
  $prototype: {
    init({ data }: { data: PackageShopperData }, callback: Callback): void {
      Object.assign(this._data, data);
      if (data.searchRequest) this.submitSearchRequest(data.searchRequest);
      this.$callback(callback);
    },
    getDataPackage(): PackageShopperData {
      return this._data;
    },
    raiseEvent(event: { name: EventOf<'modules.packageshopper.IPackageShopper'> }): void {
      this.$raiseEvent(event);
    },
    navigateTemplate(pageId: PageId): void {
      kormex.appCtrl.load(pageId);
    },
    /** Clears the package and the search, so that the next user can't see them. Keeps the texts and settings. */
    clearTravellerData(): void {
      const { i18n, config } = this._data;
      for (const name of Object.keys(this._data) as (keyof PackageShopperData)[]) delete this._data[name];
      Object.assign(this._data, { i18n, config });
      Object.assign(this, { noNeedToCheckConditions: false, __booked: null });
    },

    submitSearchRequest(request: PackageSearchRequest): void {
      this.json.setValue(this._data, 'searchRequest', request);
      this._data.callOnGoing = true;
      const callback = { fn: this.__onSearchResponse, scope: this, args: request };
      kormex.appCtrl.getCtrl()._submitJsonRequest('searchPackageShopper@packageshopper', request, callback);
    },
    __onSearchResponse(
      response: ResponseTo<'searchPackageShopper@packageshopper'>,
      request: PackageSearchRequest,
    ): void {
      if (response.noResponseReason || this._data.searchRequest !== request) return;
      const { model, ...notices } = this.__readResponse<PackageSearchResponse>(response);
      const foundPackages = model && 'avail' in model ? model.avail : model;
      if (notices.errors.length > 0 || !isPackageSearchResult(foundPackages)) {
        this.__reportNoResult(notices);
        return;
      }
      const avail = this.__storeSearchResult(foundPackages as FoundPackages);
      this.json.setValue(this._data, 'callOnGoing', false);
      const { pageTicket, messages } = avail;
      const args = { success: true, pageTicket, messages: messages ?? [], warnings: notices.warnings };
      this.$raiseEvent({ name: 'packageShopper.searchResult', args });
    },
    __storeSearchResult(foundPackages: FoundPackages): PackageAvailability {
      const { selection } = foundPackages;
      const alternatives = selection.products.map(() => ({
        previousRecoSelectedIndex: null,
        recommendationsIndexes: [],
      }));
      const avail: PackageAvailability = Object.assign(foundPackages, { alternatives });
      this._data.avail = avail;
      // The booking site's selection contains copies of the offers. Replace them with the original offers, so that
      // details loaded later are stored in the original.
      for (const product of selection.products) {
        const { index, recommendation } = product;
        if (recommendation)
          product.recommendation = this.getRecommendation(index, recommendation.index) ?? recommendation;
      }
      this.noNeedToCheckConditions = false;
      return avail;
    },

    /** Returns the model of a response, and its messages by type. */
    __readResponse<Model extends PackageSearchResponse | PackageBookAnswer>(
      response: ActionResponse<Model>,
    ): { model?: Model & ResponseModel } & Notices {
      const content = readResponse(response);
      const { model, fatalErrors } = content;
      const filterMessages = (type: string): ServerMessage[] =>
        [model?.messages ?? []].flat().filter((message) => (message?.type ?? 'I') === type);
      const errors =
        model?.resultEvent === 'error'
          ? [createOwnMessage(this._data.i18n.bookingError, 'E')]
          : [...content.errors, ...fatalErrors, ...filterMessages('E')].map(getSpecificMessage);
      const warnings = [...content.warnings, ...filterMessages('W')].map(getSpecificMessage);
      return { model, errors, warnings, infos: filterMessages('I').map(getSpecificMessage) };
    },
    /** Raises an event with the messages that explain why there is no result. */
    __reportNoResult({ errors, warnings, infos }: Notices): void {
      if (errors.length > 0) this.$raiseEvent({ name: 'packageShopper.error', args: { errors } });
      else this.$raiseEvent({ name: 'packageShopper.warning', args: { warnings: [...warnings, ...infos] } });
    },

    getRecommendation(productIndex: number, index: number): PackageRecommendation | null {
      const offers = this._data.avail?.products[productIndex]?.recommendations;
      return offers?.find((offer) => offer.index === index) ?? null;
    },

    /**
     * Returns the offers that can be selected for a product. If the product is marked as `driver`, all its offers are
     * returned, because the other products are adapted to it. Otherwise, the offers must match the rest of the package.
     */
    getProductAlternatives(selected: SelectedProduct): ProductAlternatives {
      const avail = this._data.avail as PackageAvailability;
      const { driver, recommendations } = avail.products[selected.index];
      const selectableIndexes = new Set<number>();
      if (driver) {
        for (const { index } of recommendations) selectableIndexes.add(index);
      } else {
        if (selected.recommendation) selectableIndexes.add(selected.recommendation.index);
        const filters = createOfferFilters(avail, selected);
        for (const entry of avail.packages)
          if (matchesFilters(entry, filters)) selectableIndexes.add(entry.recos[selected.index]);
      }
      const alternatives = avail.alternatives[selected.index];
      alternatives.recommendationsIndexes = [...selectableIndexes].sort((a, b) => a - b);
      return alternatives;
    },

    selectProductAlternative(selected: SelectedProduct, offer: PackageRecommendation): void {
      this.setMessages([]);
      if (selected.recommendation?.index === offer.index) return;
      const { products, selection } = this._data.avail as PackageAvailability;
      selected.recommendation = offer;
      if (products[selected.index].driver) this.__matchProductsToDriver(selected);
      this.__updateTotal();
      this.json.setValue(selection, 'conditionsCheck', false);
      this.__updateBookingControls();
    },
    /**
     * Called after a new offer was selected for the `driver`, the product that the others depend on. Switches the other
     * products to offers that can be combined with the new one.
     */
    __matchProductsToDriver({ index: driver }: SelectedProduct): void {
      const avail = this._data.avail as PackageAvailability;
      const bestCombination = findBestCombination(avail.packages, createOfferFilters(avail), driver);
      let hasChanged = false;
      for (const [position, index] of (bestCombination?.recos ?? []).entries()) {
        const product = avail.selection.products[position];
        const offer = this.getRecommendation(position, index);
        const isUpToDate = product.recommendation ? product.recommendation.index === index : product.removed;
        if (!offer || isUpToDate) continue;
        this.json.setValue(product, 'recommendation', offer);
        hasChanged = true;
      }
      const localizedMessage = this._data.i18n.selectionRefreshed;
      if (hasChanged) this.setMessages([{ type: 'I', code: '', localizedMessage }]);
    },

    removeProduct(selected: SelectedProduct): void {
      this.setMessages([]);
      const { alternatives } = this._data.avail as PackageAvailability;
      alternatives[selected.index].previousRecoSelectedIndex = selected.recommendation?.index ?? null;
      this.json.setValue(selected, 'removed', true);
      this.__updateTotal();
      this.__updateBookingControls();
    },
    restoreProduct(selected: SelectedProduct): void {
      this.setMessages([]);
      const { selection } = this._data.avail as PackageAvailability;
      const { previousRecoSelectedIndex: previousOfferIndex, recommendationsIndexes } =
        this.getProductAlternatives(selected);
      const isPreviousOfferAvailable =
        previousOfferIndex !== null && recommendationsIndexes.includes(previousOfferIndex);
      const offer = this.getRecommendation(
        selected.index,
        isPreviousOfferAvailable ? previousOfferIndex : recommendationsIndexes[0],
      );
      this.json.setValue(selected, 'removed', false);
      this.json.setValue(selected, 'recommendation', offer);
      this.__updateTotal();
      this.__updateBookingControls();
      const hasConditions = offer?.purchaseConditionsAvailable || offer?.dangerousGoods;
      if (hasConditions) this.json.setValue(selection, 'conditionsCheck', false);
    },

    __listKeptOffers(): PackageRecommendation[] {
      const { selection } = this._data.avail as PackageAvailability;
      return selection.products.filter(isProductKept).flatMap(({ recommendation }) => recommendation ?? []);
    },
    __updateTotal(): void {
      const { selection } = this._data.avail as PackageAvailability;
      const offers = this.__listKeptOffers();
      const hasDangerousGoods = offers.some(({ dangerousGoods }) => dangerousGoods);
      this.json.setValue(selection, 'dangerousGoods', hasDangerousGoods);
      this.json.setValue(selection, 'price', this.__sumPrices(offers));
    },
    /** Adds up the prices of offers. Returns null if one of them has no price, or if their currencies differ. */
    __sumPrices(offers: PackageRecommendation[]): PackagePrice | null {
      const { defaultCurrency } = this._data.avail as PackageAvailability;
      const currency = offers[0]?.price?.currency ?? defaultCurrency;
      const hasSingleCurrency = offers.every(({ price }) => price?.currency.code === currency.code);
      const amount = addAmounts(offers.map(({ price }) => price?.amount));
      return hasSingleCurrency && amount !== undefined ? { amount, currency } : null;
    },
    __updateBookingControls(): void {
      const { selection } = this._data.avail as PackageAvailability;
      const isEmpty = !selection.products.some(isProductKept);
      const wasOnlyCarLeft = this.noNeedToCheckConditions;
      this.json.setValue(selection, 'bookDisabled', isEmpty);
      this.noNeedToCheckConditions = !isEmpty && isOnlyCarLeft(selection.products);
      jQuery('#packageShopperFooterConditions').toggle(!isEmpty && !this.noNeedToCheckConditions);
      if (this.noNeedToCheckConditions) this.json.setValue(selection, 'conditionsCheck', true);
      else if (wasOnlyCarLeft) this.json.setValue(selection, 'conditionsCheck', false);
    },
    setMessages(messages: ServerMessage[]): void {
      if (this._data.avail) this.json.setValue(this._data.avail, 'messages', messages);
    },

    __areConditionsAccepted(selection: PackageSelection): boolean {
      return this.noNeedToCheckConditions || selection.conditionsCheck || !hasConditionsToAccept(selection);
    },
    requestBook(): void {
      const { avail } = this._data;
      if (!avail || avail.mayBeBooked || avail.selection.bookDisabled || !this.__areConditionsAccepted(avail.selection))
        return;
      if (this.__booked?.avail === avail) {
        // The package is already booked, but its confirmation is still loading or failed to open. So open it again.
        this.__reportBooking(this.__booked.confirmationData);
        return;
      }
      const recommendations = this.__listKeptOffers().map(
        ({ index, subIndex, type, price, dangerousGoods, purchaseConditionsAvailable }) => ({
          ...{ index, subIndex, type, price, dangerousGoods, purchaseConditionsAvailable },
        }),
      );
      this.$raiseEvent('package.loading');
      this.submitBookRequest({ recommendations, pageTicket: kormex.appCtrl.getCtrl().getPageTicket() });
    },
    submitBookRequest(request: PackageBookRequest, callback?: Callback): void {
      this.json.setValue(this._data, 'callOnGoing', true);
      const onResponse = (
        response: ResponseTo<'bookPackageShopper@packageshopper'>,
        requestedPackage: RequestedPackage,
      ): void => {
        // "busy" means that the request wasn't sent, because another step is in progress, such as the booking after an
        // earlier tap.
        const confirmation =
          response.noResponseReason === 'busy' ? null : this.__handleBookingResponse(response, requestedPackage);
        this.$callback(callback, confirmation);
      };
      const { avail } = this._data;
      const args = { avail, requestedParts: avail ? this.__listKeptOffers().flatMap(listOfferParts) : [] };
      kormex.appCtrl
        .getCtrl()
        ._submitJsonRequest('bookPackageShopper@packageshopper', request, { fn: onResponse, args });
    },
    __handleBookingResponse(
      response: ResponseTo<'bookPackageShopper@packageshopper'>,
      { avail, requestedParts }: RequestedPackage,
    ): PackageConfirmation | null {
      const { model, ...notices } = this.__readResponse<PackageBookAnswer>(response);
      const outcome = model && parseBookingOutcome(model, requestedParts);
      const mainController = kormex.appCtrl.getCtrl();
      const { notConfirmed } = mainController.getResourceSet().res.tripFinish.label;
      const notConfirmedNotice: Notice = createOwnMessage(notConfirmed, 'E');
      let confirmationData: PackageConfirmation | null = null;
      if (model && outcome?.booked.length) {
        if (outcome.isOpen) notices.warnings.push({ ...notConfirmedNotice, type: 'W' });
        confirmationData = { ...model, ...outcome };
        this.setMessages(model.messages ?? []);
        this.__booked = avail ? { avail, confirmationData } : null;
        this.__reportBooking(confirmationData, notices);
      } else {
        // The booking may have succeeded even though the response was lost.
        if (response.error || response.noResponseReason === 'doubt') notices.errors = [notConfirmedNotice];
        if (outcome?.isUncertain && !notices.errors.length) {
          mainController.markBookingUncertain();
          // Disable booking, because the traveller may return to this page with the back button and book the package
          // twice.
          if (avail) avail.mayBeBooked = true;
          kormex.appCtrl.load(getSearchPage(mainController), [...notices.warnings, notConfirmedNotice]);
        } else {
          this.__reportNoResult(notices);
        }
      }
      this.json.setValue(this._data, 'callOnGoing', false);
      return confirmationData;
    },
    __reportBooking(confirmationData: PackageConfirmation, notices?: Notices): void {
      this.$raiseEvent({ name: 'packageShopper.booked', args: { confirmationData, ...notices } });
    },

    /**
     * Loads details of an offer. Reports an error only if the request fails or the session has expired. After any other
     * error from the booking site, the details stay missing and can be requested again.
     */
    __loadDetails<Name extends 'getCarTerms' | 'getHotelPurchaseConditions'>(
      action: Name,
      request: { elementIndex: number; subElementIndex?: number },
      storeDetails: (model: ModelOf<`${Name}@packageshopper`>) => void,
      callback: Callback,
    ): void {
      const flag = action === 'getCarTerms' ? 'carTermsOnGoing' : 'hotelConditionsOnGoing';
      this._data[flag] = true;
      const onResponse = (response: ResponseTo<`${Name}@packageshopper`>): void => {
        const { model, errors, fatalErrors } = readResponse(response);
        const hasErrors = errors.length + fatalErrors.length > 0;
        if (model && !hasErrors) storeDetails(model);
        this.json.setValue(this._data, flag, false);
        const hasSessionEnded = errors.some(isSessionEndMessage);
        if (!response.noResponseReason && !hasSessionEnded) this.$callback(callback);
        if (response.error || hasSessionEnded) this.$raiseEvent({ name: 'packageShopper.error', args: { errors } });
      };
      const mainController = kormex.appCtrl.getCtrl();
      const input = { ...request, pageTicket: mainController.getPageTicket() } as InputOf<`${Name}@packageshopper`>;
      mainController._submitJsonRequest<`${Name}@packageshopper`, unknown>(`${action}@packageshopper`, input, {
        fn: onResponse,
      });
    },
    /**
     * Requests the terms of a car offer, unless they are already loaded. The callback is also called if the booking
     * site returns no terms, but not if the session has expired.
     */
    getCarRecommendationTerms(offer: CarOffer, callback: Callback): void {
      if (offer.termsResult?.terms) return;
      const request = { elementIndex: offer.index };
      const storeDetails = (model: ModelOf<'getCarTerms@packageshopper'>): void => {
        offer.termsResult = { ...model, terms: model.terms ?? null };
      };
      this.__loadDetails('getCarTerms', request, storeDetails, callback);
    },
    /** Loads the conditions of a hotel, unless they are already loaded. */
    getHotelConditions({ recommendation }: SelectedProduct, callback: Callback): void {
      const offer = recommendation as HotelOffer | null;
      if (!offer || offer.conditionsResult?.conditions) return;
      const { index: elementIndex, subIndex: subElementIndex } = offer;
      const request = { elementIndex, subElementIndex };
      const storeDetails = (model: ModelOf<'getHotelPurchaseConditions@packageshopper'>): void => {
        offer.conditionsResult = { ...model, conditions: model.conditions ?? null };
      };
      this.__loadDetails('getHotelPurchaseConditions', request, storeDetails, callback);
    },
  },
});
