import { samplePlaces } from '#kormex/js/shared/samplePlaces';
import type { BoundTrip } from '#kormex/records/tripPlan/BoundTrip';
import type { ElementDeletion } from '#kormex/records/tripPlan/ElementDeletion';
import type { PlaceholderSearch } from '#kormex/records/tripPlan/PlaceholderSearch';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';
import type { AnswerTo } from '../server/answers';
import { readPlan } from './readPlan';

const placeholderSearch: PlaceholderSearch = {
  ...samplePlaces,
  tripType: 'R',
  departureDate: '2014/10/14 20:53:42',
  arrivalDate: '2014/10/14 20:53:42',
  searchType: 'AIR',
  tripReason: 'BUSINESS',
};

/** Changes the trip plan. */
export const tripPlan = members<Controller>()({
  /**
   * A new plan has nothing of the one before, as its bags, nor has a booked trip whose change begins. What is added
   * later leaves the plan as it is.
   */
  __beginPlan(): void {
    if (this.getIsRebooking() && !this.__beginsChange()) return;
    this.__dropBags();
    this.setPriceList(null);
    this.setSubscribersData(null);
    this.data.airSummaryData = null;
  },
  /** On the page of the trip; the summary page follows. */
  __beginsChange(): boolean {
    return !!this.getSummaryToPnr() && !!kormex.appCtrl.firstClickFromPnr;
  },

  deleteElement(request: ElementDeletion): void {
    this._submitJsonRequest('deleteElement', request, { fn: this.__deleteElementCallback, args: request });
  },
  __deleteElementCallback(answer: AnswerTo<'deleteElement'>, { type }: ElementDeletion): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    // The plan of a booked trip begins with its deletion
    if (model.pageTicket) this.setPageTicket(model.pageTicket);
    if (type === 'AIR' || type === 'WHOLE_AIR') this.__dropBags();
    const boundTripsToDisplay = [model.boundTrips ?? []].flat();
    if (!boundTripsToDisplay.length && type === 'AIR') this.setSubscribersData(null);
    const plan = readPlan(model);
    if (boundTripsToDisplay.length || plan.json?.HOTEL?.length) this.__showRest(plan, boundTripsToDisplay);
    else this.__leaveEmptyPlan();
  },
  __showRest(plan: TripPlan, boundTripsToDisplay: BoundTrip[]): void {
    this.data.summaryDataModel = plan;
    if (this.__beginsChange()) {
      this.__beginPlan();
      kormex.appCtrl.load('kormex/summary');
    }
    this.raiseEvent({ name: 'summary.summaryDataLoaded', obj: { boundTripsToDisplay, data: plan } });
  },
  __leaveEmptyPlan(): void {
    this.__forgetCheckout();
    this.setPriceList(null);
    this.setIsRebooking(false);
    this.raiseEvent('summary.summaryDataLoaded');
    kormex.appCtrl.load('kormex/search');
  },
  __dropBags(): void {
    Object.assign(this.data, {
      additionalBaggageData: null,
      baggageServices: null,
      baggagePrice: null,
    } satisfies SessionData);
  },

  /** Without a search to name, only a plan of hotels is known to the site; with the flag the site is told in any case. */
  deleteTripPlan(isForced = false, loadsSearch = false): void {
    this.clearJustifications();
    this.__forgetCheckout();
    this.$raiseEvent('close.message');
    this.setPriceList(null);
    const search = isForced ? null : this.getSearchInput();
    if (!search && !isForced && this.getSearchType() !== 'HOTEL') {
      this.__returnToSearch();
      return;
    }
    const callback = { fn: this.__deleteTripPlanCallback, args: loadsSearch };
    this._submitJsonRequest('ignoreTripPlan', search ?? placeholderSearch, callback);
  },
  /** For the traveller the plan is gone, whatever the site says. */
  __deleteTripPlanCallback(answer: AnswerTo<'ignoreTripPlan'>, loadsSearch: boolean): void {
    if (!this.__handleResponse(answer) && loadsSearch) this.__keepMessagesForNextPage();
    this.setPageTicket(null);
    this.setIsRebooking(false);
    this.__dropBags();
    this.data.airSummaryData = null;
    if (loadsSearch) this.__returnToSearch();
  },
  __returnToSearch(): void {
    kormex.appCtrl.transitionBackward = true;
    kormex.appCtrl.load('kormex/search');
  },

  /** Starts a search that adds to the plan. */
  initTripSummary(): void {
    this._submitJsonRequest('initTripSummary', {}, { fn: this.__planKeptCallback });
  },
  cacheData(): void {
    this._submitJsonRequest('mixedStartOver', {}, { fn: this.__planKeptCallback });
  },
  /** The site would begin a new plan with what is found, had it not heard that this one is kept. */
  __planKeptCallback(answer: AnswerTo<'initTripSummary' | 'mixedStartOver'>): void {
    if (this.__handleResponse(answer)) this.fireListing();
  },
  /** The trip list comes with a new page ticket; the list itself is not wanted. */
  fireListing(staysOnPage = false): void {
    const callback = { fn: this.__fireListingCallback, args: staysOnPage };
    this._submitJsonRequest('getPnrsList', { category: 'PLANNED', isCached: true }, callback);
  },
  __fireListingCallback(answer: AnswerTo<'getPnrsList'>, staysOnPage: boolean): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    this.setPageTicket(model.pageTicket);
    if (!staysOnPage) kormex.appCtrl.load('kormex/search');
  },
});
