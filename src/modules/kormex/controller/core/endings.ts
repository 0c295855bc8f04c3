import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { endedApplicationFlags, endedFlows, endedPageFlags, pickEntries } from '../flows';
import type { SessionData } from '../SessionData';

/** What the confirmation shows of a plan that is booked. */
const shownAfterBooking: (keyof SessionData)[] = [
  'confirmationData',
  'summaryDataModel',
  'hotelList',
  'middleName',
  'fareFamilySegments',
];

/** Ends the flows of a session. Whatever belongs to one goes with it, unless it is listed as what stays. */
export const endings = members<Controller>()({
  __end(...flows: (keyof typeof endedFlows)[]): void {
    for (const flow of flows) {
      Object.assign(this.data, endedFlows[flow]);
      Object.assign(this.$publicInterface(), endedPageFlags[flow]);
      Object.assign(kormex.appCtrl, endedApplicationFlags[flow]);
    }
  },

  /** With the plan goes the change of a booked trip that it was for, and what was to join it. */
  __endPlan(): void {
    this.__dropOpenChange();
    this.endAddition();
    this.__forgetCheckout();
    this.__end('plan', 'change');
  },

  /** A booked trip is open: the next plan changes it, unless it is there for approval. */
  beginChange(): void {
    this.__endPlan();
    this.setSummaryToPnr(this.getTripRight() !== 'APPROVE');
  },

  /** The plan is booked. Its confirmation is shown until the traveller begins something else. */
  endBooking(): void {
    this.__forgetTrips('PLANNED');
    this.__endSession(shownAfterBooking);
  },

  /** Another session follows. */
  __leaveSession(): void {
    this.setPastTrips(null);
    if (!this.__staysOnPage()) {
      this.__endSession();
      return;
    }
    // A confirmation is still to be read, and a trip that is open can still be changed
    this.__endSession(this.__isLeftAlone() ? shownAfterBooking : ['summaryToPnr']);
    // No first page brings new lists; each is fetched when it is shown next
    this.__forgetTrips('PLANNED');
    this.__forgetTrips('REQUESTING_APPROVAL');
  },

  /** The site knows no more of what was searched and planned; what stands in the search form stays. */
  __endSession(kept: (keyof SessionData)[] = []): void {
    const entries = pickEntries(this.data, kept);
    this.__endPlan();
    this.__end('search');
    this.setPageTicket(null);
    Object.assign(this.data, entries);
  },
});
