import { samplePlaces } from '#kormex/js/shared/samplePlaces';
import type { RetrieveInput } from '#kormex/records/actions/TripActions';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { PlaceholderSearch } from '#kormex/records/tripPlan/PlaceholderSearch';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';
import { endsSession, isRefused } from '../server/messageRules';

/**
 * The trip plan or booked trip that is currently open for changes on the booking site. Only one can be open at a time.
 */
export interface SiteTrip {
  /** The record locator of a booked trip that hasn't been changed yet; null for a trip plan or a changed trip. */
  recLoc: string | null;
}

const placeholderSearch: PlaceholderSearch = {
  ...samplePlaces,
  tripType: 'R',
  departureDate: '2014/10/14 20:53:42',
  arrivalDate: '2014/10/14 20:53:42',
  searchType: 'AIR',
  tripReason: 'BUSINESS',
};

/**
 * Returns a string for comparing two versions of a trip. It is the same if both contain the same flights, trains and
 * hotels.
 */
const describeParts = ({ airItineraries, trains, hotels }: TripRecord): string =>
  JSON.stringify(
    [airItineraries, trains, hotels].map((parts) =>
      (parts ?? []).map(({ itemId, departureDate, confirmationNumber }) => [
        itemId,
        departureDate?.date,
        confirmationNumber,
      ]),
    ),
  );

/**
 * Keeps track of the trip plan or booked trip that is open on the booking site. Apart from this file, only the login
 * and the logout may set `siteTrip`.
 */
export const siteTrip = members<Controller>()({
  /** Opens a booked trip on the booking site. The trip can then be changed if `input.action` is "MODIFY". */
  __openTrip(
    input: RetrieveInput,
    fn: (answer: AnswerTo<'retrieve'>, input: RetrieveInput) => void,
    again?: () => void,
  ): void {
    const opened: SiteTrip = { recLoc: null };
    if (input.action) this.data.siteTrip = opened;
    const take = (answer: AnswerTo<'retrieve'>): void => {
      // If a trip has been opened or changed in the meantime, `siteTrip` refers to a different object by now, and this
      // assignment doesn't affect it.
      opened.recLoc = answer.response?.model?.recLoc ?? null;
      fn.call(this, answer, input);
    };
    this._submitJsonRequest('retrieve', input, { fn: take, again });
  },

  /** Called when a request creates a trip plan on the booking site, or changes the plan or trip that is open there. */
  __touchSiteTrip(): void {
    this.data.siteTrip = { recLoc: null };
  },

  /** Has the booking site discard the open trip plan. If a booked trip is open, it remains as it was booked. */
  __leaveSiteTrip(search: SearchInput | null | undefined, fn: (answer: AnswerTo<'ignoreTripPlan'>) => void): void {
    const left = this.data.siteTrip;
    const take = (answer: AnswerTo<'ignoreTripPlan'>): void => {
      // Clear `siteTrip` only if no other trip has been opened in the meantime.
      if (!answer.dropped && !isRefused(answer) && this.data.siteTrip === left) this.data.siteTrip = null;
      fn(answer);
    };
    this._submitJsonRequest('ignoreTripPlan', search ?? placeholderSearch, { fn: take });
  },

  /**
   * Called before a search. Closes the trip plan or booked trip that is open on the booking site, unless the traveller
   * is searching for something to add to it.
   */
  beginPlan(goOn: () => void): void {
    // A new search ignores an unconfirmed booking: the traveller has already been told where to check it.
    if (!this.getIsRebooking()) Object.assign(this.data, { uncertainBookingRequest: null, isBookingDoubtful: false });
    if (this.getIsRebooking() || !this.data.siteTrip) {
      goOn();
      return;
    }
    this.__leaveSiteTrip(null, (answer) => {
      if (answer.error || endsSession(answer)) this.__handleResponse(answer);
      else goOn();
    });
  },

  /**
   * Called before a trip plan or a booked trip is changed. For the first change of a booked trip, makes sure that this
   * trip is open on the booking site.
   */
  __beginChange(goOn: () => void): void {
    const shown = this.getCurrentPnr();
    if (!this.__beginsChange() || !shown || this.data.siteTrip?.recLoc === shown.recLoc) {
      goOn();
      return;
    }
    const { lastName = '', firstName = '' } = this.getUser() ?? {};
    this.__openTrip({ recLoc: shown.recLoc, lastName, firstName, action: 'MODIFY' }, (answer) => {
      const trip = this.__handleResponse(answer);
      if (!trip) return;
      if (describeParts(trip) === describeParts(shown)) {
        goOn();
        return;
      }
      this.setCurrentPnr(trip);
      const localizedMessage = this.getResourceSet().res.pnr.label.tripChanged;
      kormex.appCtrl.load('kormex/pnr', [{ localizedMessage, code: 'xxx', type: 'E' }], true);
    });
  },
});
