import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { listTripBounds } from '#kormex/js/trips/planBounds';
import { carryOverPricingSolutionIds } from '#kormex/js/trips/pricingSolutions';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { SearchFormData } from '../search/SearchFormData';
import type { ResponseTo } from '../server/responses';
import { readPlan } from './readPlan';

const isStillPlanned = (
  { recommendation: { productType }, price }: PlannedFare,
  remainingBounds: BoundItinerary[],
): boolean =>
  remainingBounds.some((bound) =>
    productType === 'RAIL'
      ? bound.productType === 'RAIL'
      : bound.productType === 'AIR' && !!bound.webfare === !!price.isWebfare,
  );

/** Stores, changes and discards the trip plan. */
export const tripPlan = defineMembers<Controller>()({
  /**
   * Stores the trip plan and opens its page. The data of the previous plan is discarded first, unless the new plan
   * extends it.
   */
  __storeAndShowPlan(plan: TripPlan, fares?: PlannedFare[]): void {
    if (!this.getIsRebooking() || this.__isFirstTripChange()) this.__clearFlowData('plan', 'checkout');
    this.__replacePlan(plan);
    if (fares) {
      Object.assign(this.data, {
        airSummaryData: plan,
        selectedBoundsDetails: fares,
        priceList: [...(this.getPriceList() ?? []), ...fares],
        subscriberDetails: plan.listDiscountCards ?? this.getSubscribersData(),
      } satisfies SessionData);
    }
    kormex.appCtrl.load('kormex/summary');
  },
  /**
   * Replaces the trip plan. If the new plan has no `pricingSolutionsIds`, copies those of the remaining elements from
   * the old plan.
   */
  __replacePlan(plan: TripPlan): void {
    const previousPlan = this.getSummaryData();
    if (previousPlan && !plan.pricingSolutionsIds?.some(Boolean))
      plan.pricingSolutionsIds = carryOverPricingSolutionIds(previousPlan, plan);
    this.data.summaryDataModel = plan;
  },
  /** Whether the traveller has started to change a booked trip, but the page of the trip plan hasn't opened yet. */
  __isFirstTripChange(): boolean {
    return !!this.getSummaryToPnr() && !!kormex.appCtrl.firstClickFromPnr;
  },

  deleteElement(request: ElementDeletion): void {
    const callback = { fn: this.__deleteElementCallback, args: request };
    this.__ensureSiteTripIsOpen(() => this._submitJsonRequest('deleteElement', request, callback));
  },
  __deleteElementCallback(response: ResponseTo<'deleteElement'>, { type }: ElementDeletion): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    const plan = readPlan(model);
    const bounds = listTripBounds(plan.boundTrips);
    const hasBounds = bounds.length > 0;
    if (!hasBounds && !plan.json?.HOTEL?.length) {
      this.__clearTripPlan();
      this.raiseEvent('summary.summaryDataLoaded');
      kormex.appCtrl.load(getSearchPage(this));
      return;
    }
    // The selected bags belong to flights with a regular fare. Low-cost flights (web fares) don't count, since their
    // carriers sell the bags themselves.
    const hasRegularFlights = bounds.some(({ productType, webfare }) => productType === 'AIR' && !webfare);
    if (type === 'AIR' || !hasRegularFlights) this.__clearBags();
    if (!hasBounds && type === 'AIR') this.setSubscribersData(null);
    if (this.__isFirstTripChange()) this.__storeAndShowPlan(plan);
    this.__showRemainingPlan(plan);
  },
  __showRemainingPlan(plan: TripPlan): void {
    const { boundTrips: boundTripsToDisplay = [] } = plan;
    const remainingBounds = listTripBounds(boundTripsToDisplay);
    this.__replacePlan(plan);
    this.setPriceList(this.getPriceList()?.filter((fare) => isStillPlanned(fare, remainingBounds)) ?? null);
    this.raiseEvent({ name: 'summary.summaryDataLoaded', obj: { boundTripsToDisplay, data: plan } });
  },
  __clearBags(): void {
    Object.assign(this.data, {
      additionalBaggageData: null,
      baggageServices: null,
      baggagePrice: null,
    } satisfies SessionData);
  },

  /**
   * Discards the trip plan. If the booking site may also have a plan, or if `isForced` is true, has the site discard
   * it, too.
   */
  deleteTripPlan(isForced = false, shouldOpenSearch = false): void {
    this.$raiseEvent('close.message');
    const search = isForced ? null : this.getSearchInput();
    if (!search && !isForced && !this.data.siteTrip && this.getSearchType() !== 'HOTEL') {
      this.__clearPlanAndTicket();
      this.__returnToSearch();
      return;
    }
    this.__closeSiteTrip(search, (response) => this.__deleteTripPlanCallback(response, shouldOpenSearch));
    // Don't wait for the response: the traveller may have started another search by then, whose page ticket would be
    // cleared.
    if (!shouldOpenSearch) this.__clearPlanAndTicket();
  },
  /**
   * Called after the request to discard the trip plan. The application discards its own plan even if the request has
   * failed.
   */
  __deleteTripPlanCallback(response: ResponseTo<'ignoreTripPlan'>, shouldOpenSearch: boolean): void {
    this.__handleResponse(response);
    if (!shouldOpenSearch) return;
    this.__clearPlanAndTicket();
    this.__returnToSearch();
  },
  __clearPlanAndTicket(): void {
    this.clearJustifications();
    this.__clearTripPlan();
    this.setPageTicket(null);
  },
  __returnToSearch(): void {
    kormex.appCtrl.transitionBackward = true;
    kormex.appCtrl.load(getSearchPage(this));
  },
  /**
   * Discards the trip plan, for example after the booking site has refused a change. Tells the traveller if something
   * may have been booked.
   */
  __abandonPlan(isRefused = false): void {
    const { changesDropped, planDropped } = this.getResourceSet().res.summary.label;
    const uncertaintyMessage = this.__getUncertaintyMessage();
    if (this.getSummaryToPnr()) {
      this.deleteTripPlan(true);
      kormex.appCtrl.load('kormex/pnrsList', [createOwnMessage(uncertaintyMessage ?? changesDropped, 'I')]);
      return;
    }
    const localizedMessage = uncertaintyMessage ?? planDropped;
    if (isRefused || uncertaintyMessage) kormex.appCtrl.setPreviousWarnings([createOwnMessage(localizedMessage, 'E')]);
    this.deleteTripPlan(false, true);
  },

  /**
   * Starts a search for another product, such as a hotel, to add to the trip plan. The search form opens with the given
   * values.
   */
  initTripSummary(form?: Partial<SearchFormData>): void {
    const callback = { fn: this.__openFormForAddition, args: form };
    this.__ensureSiteTripIsOpen(() => this._submitJsonRequest('initTripSummary', {}, callback));
  },
  cacheData(): void {
    this._submitJsonRequest('mixedStartOver', {}, { fn: this.__openFormForAddition });
  },
  /**
   * Called when the booking site has responded to the request to keep the current trip plan. Opens the search form, in
   * which the traveller can look for something to add.
   */
  __openFormForAddition(
    response: ResponseTo<'initTripSummary' | 'mixedStartOver'>,
    form: Partial<SearchFormData> = {},
  ): void {
    if (!this.__handleResponse(response)) return;
    this.__requestNewTicket(() => {
      this.__prepareFormForAddition(form);
      kormex.appCtrl.load('kormex/search');
    });
  },
  fireListing(staysOnPage = false): void {
    this.__requestNewTicket(() => {
      if (!staysOnPage) kormex.appCtrl.load('kormex/search');
    });
  },
});
