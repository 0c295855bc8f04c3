import { findSearchPage } from '#kormex/js/page/returnToSearch';
import { keepSolutions } from '#kormex/js/trips/findSolution';
import { listBounds } from '#kormex/js/trips/listFlights';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { SearchFormData } from '../search/SearchFormData';
import type { AnswerTo } from '../server/answers';
import { readPlan } from './readPlan';

const isLeft = ({ recommendation: { productType }, price }: PlannedFare, left: BoundItinerary[]): boolean =>
  left.some((bound) =>
    productType === 'RAIL'
      ? bound.productType === 'RAIL'
      : bound.productType === 'AIR' && !!bound.webfare === !!price.isWebfare,
  );

/** Stores, changes and discards the trip plan. */
export const tripPlan = members<Controller>()({
  /**
   * Stores the trip plan and opens its page. The data of the previous plan is discarded first, unless the new plan
   * extends it.
   */
  __keepPlan(plan: TripPlan, fares?: PlannedFare[]): void {
    if (!this.getIsRebooking() || this.__beginsChange()) this.__clearFlows('plan', 'checkout');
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
    const before = this.getSummaryData();
    if (before && !plan.pricingSolutionsIds?.some(Boolean)) plan.pricingSolutionsIds = keepSolutions(before, plan);
    this.data.summaryDataModel = plan;
  },
  /** Whether the traveller has started to change a booked trip, but the page of the trip plan hasn't opened yet. */
  __beginsChange(): boolean {
    return !!this.getSummaryToPnr() && !!kormex.appCtrl.firstClickFromPnr;
  },

  deleteElement(request: ElementDeletion): void {
    const callback = { fn: this.__deleteElementCallback, args: request };
    this.__beginChange(() => this._submitJsonRequest('deleteElement', request, callback));
  },
  __deleteElementCallback(answer: AnswerTo<'deleteElement'>, { type }: ElementDeletion): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    const plan = readPlan(model);
    const rides = listBounds(plan.boundTrips);
    const hasRides = rides.length > 0;
    if (!hasRides && !plan.json?.HOTEL?.length) {
      this.__clearTripPlan();
      this.raiseEvent('summary.summaryDataLoaded');
      kormex.appCtrl.load(findSearchPage(this));
      return;
    }
    // The selected bags belong to flights with a regular fare. Low-cost flights (web fares) don't count, since their
    // carriers sell the bags themselves.
    const hasTickets = rides.some(({ productType, webfare }) => productType === 'AIR' && !webfare);
    if (type === 'AIR' || !hasTickets) this.__dropBags();
    if (!hasRides && type === 'AIR') this.setSubscribersData(null);
    if (this.__beginsChange()) this.__keepPlan(plan);
    this.__showRest(plan);
  },
  __showRest(plan: TripPlan): void {
    const { boundTrips: boundTripsToDisplay = [] } = plan;
    const left = listBounds(boundTripsToDisplay);
    this.__replacePlan(plan);
    this.setPriceList(this.getPriceList()?.filter((fare) => isLeft(fare, left)) ?? null);
    this.raiseEvent({ name: 'summary.summaryDataLoaded', obj: { boundTripsToDisplay, data: plan } });
  },
  __dropBags(): void {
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
  deleteTripPlan(isForced = false, loadsSearch = false): void {
    this.$raiseEvent('close.message');
    const search = isForced ? null : this.getSearchInput();
    if (!search && !isForced && !this.data.siteTrip && this.getSearchType() !== 'HOTEL') {
      this.__forgetPlan();
      this.__returnToSearch();
      return;
    }
    this.__leaveSiteTrip(search, (answer) => this.__deleteTripPlanCallback(answer, loadsSearch));
    // Don't wait for the response: the traveller may have started another search by then, whose page ticket would be
    // cleared.
    if (!loadsSearch) this.__forgetPlan();
  },
  /**
   * Called after the request to discard the trip plan. The application discards its own plan even if the request has
   * failed.
   */
  __deleteTripPlanCallback(answer: AnswerTo<'ignoreTripPlan'>, loadsSearch: boolean): void {
    this.__handleResponse(answer);
    if (!loadsSearch) return;
    this.__forgetPlan();
    this.__returnToSearch();
  },
  __forgetPlan(): void {
    this.clearJustifications();
    this.__clearTripPlan();
    this.setPageTicket(null);
  },
  __returnToSearch(): void {
    kormex.appCtrl.transitionBackward = true;
    kormex.appCtrl.load(findSearchPage(this));
  },
  /**
   * Discards the trip plan, for example after the booking site has refused a change. Tells the traveller if something
   * may have been booked.
   */
  __leavePlan(isRefused = false): void {
    const { changesDropped, planDropped } = this.getResourceSet().res.summary.label;
    const doubt = this.__getUncertaintyMessage();
    if (this.getSummaryToPnr()) {
      this.deleteTripPlan(true);
      kormex.appCtrl.load('kormex/pnrsList', [{ localizedMessage: doubt ?? changesDropped, code: 'xxx', type: 'I' }]);
      return;
    }
    const localizedMessage = doubt ?? planDropped;
    if (isRefused || doubt) kormex.appCtrl.setPreviousWarnings([{ localizedMessage, code: 'xxx', type: 'E' }]);
    this.deleteTripPlan(false, true);
  },

  /**
   * Starts a search for another product, such as a hotel, to add to the trip plan. The search form opens with the given
   * values.
   */
  initTripSummary(form?: Partial<SearchFormData>): void {
    const callback = { fn: this.__planKeptCallback, args: form };
    this.__beginChange(() => this._submitJsonRequest('initTripSummary', {}, callback));
  },
  cacheData(): void {
    this._submitJsonRequest('mixedStartOver', {}, { fn: this.__planKeptCallback });
  },
  /**
   * Called when the booking site has responded to the request to keep the current trip plan. Opens the search form, in
   * which the traveller can look for something to add.
   */
  __planKeptCallback(answer: AnswerTo<'initTripSummary' | 'mixedStartOver'>, form: Partial<SearchFormData> = {}): void {
    if (!this.__handleResponse(answer)) return;
    this.__renewTicket(() => {
      this.__beginAddition(form);
      kormex.appCtrl.load('kormex/search');
    });
  },
  fireListing(staysOnPage = false): void {
    this.__renewTicket(() => {
      if (!staysOnPage) kormex.appCtrl.load('kormex/search');
    });
  },
});
