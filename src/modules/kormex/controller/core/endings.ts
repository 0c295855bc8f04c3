import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { clearedFlows, initialApplicationFlags, initialPageFlags, pickEntries } from '../flows';
import type { SessionData } from '../SessionData';

/** The entries of the session data that the confirmation of a booking shows. */
const confirmationEntries: (keyof SessionData)[] = [
  'confirmationData',
  'summaryDataModel',
  'hotelList',
  'middleName',
  'fareFamilySegments',
];

/** Clears the data of a flow, such as a search or a checkout, when the flow ends. */
export const endings = defineMembers<Controller>()({
  __clearFlowData(...flows: (keyof typeof clearedFlows)[]): void {
    for (const flow of flows) {
      Object.assign(this.data, clearedFlows[flow]);
      Object.assign(this.$publicInterface(), initialPageFlags[flow]);
      Object.assign(kormex.appCtrl, initialApplicationFlags[flow]);
    }
  },

  /**
   * Discards the trip plan and what belongs to it: the change of a booked trip, a search for something to add, and the
   * checkout data.
   */
  __clearTripPlan(): void {
    this.__discardUncertainChange();
    this.restoreFormAfterAddition();
    this.__clearCheckoutData();
    this.__clearFlowData('plan', 'change');
  },

  /**
   * Called when a booked trip is opened. The next trip plan changes that trip, unless the trip was opened for approval.
   */
  onBookedTripOpened(): void {
    this.__clearTripPlan();
    this.setSummaryToPnr(this.getTripRight() !== 'APPROVE');
  },

  /**
   * Called when the trip plan has been booked. Clears the search and the trip plan, except for what the confirmation
   * shows.
   */
  onTripBooked(): void {
    this.__clearTripList('PLANNED');
    this.__clearSearchAndPlan(confirmationEntries);
  },

  /** Clears the data of a session that has ended, except for what the current page still needs. */
  __clearEndedSessionData(): void {
    this.setPastTrips(null);
    if (!this.__canStayOnPage()) {
      this.__clearSearchAndPlan();
      return;
    }
    // If the traveller may still be reading a confirmation, keep its data. Otherwise keep `summaryToPnr`, so that an
    // open trip can still be changed.
    this.__clearSearchAndPlan(this.__shouldKeepPageOpen() ? confirmationEntries : ['summaryToPnr']);
    // Clear the trip lists, so that they are loaded again when they are next shown. The first page after a login would
    // load them, but here the current page stays open.
    this.__clearTripList('PLANNED');
    this.__clearTripList('REQUESTING_APPROVAL');
  },

  /**
   * Clears the search results, the trip plan and the page ticket. Keeps the search form and the entries named in
   * `keptEntries`.
   */
  __clearSearchAndPlan(keptEntries: (keyof SessionData)[] = []): void {
    const keptData = pickEntries(this.data, keptEntries);
    this.__clearTripPlan();
    this.__clearFlowData('search');
    this.setPageTicket(null);
    Object.assign(this.data, keptData);
  },
});
