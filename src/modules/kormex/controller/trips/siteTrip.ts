import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import { samplePlaces } from '#kormex/js/shared/samplePlaces';
import type { RetrieveInput } from '#kormex/records/actions/TripActions';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { PlaceholderSearch } from '#kormex/records/tripPlan/PlaceholderSearch';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { hasSessionEnded, isRefused } from '../server/messageRules';
import type { ResponseTo } from '../server/responses';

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
const getTripComparisonKey = ({ airItineraries, trains, hotels }: TripRecord): string =>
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
export const siteTrip = defineMembers<Controller>()({
  /** Opens a booked trip on the booking site. The trip can then be changed if `input.action` is "MODIFY". */
  __openSiteTrip(
    input: RetrieveInput,
    fn: (response: ResponseTo<'retrieve'>, input: RetrieveInput) => void,
    runAfterLogin?: () => void,
  ): void {
    const openedTrip: SiteTrip = { recLoc: null };
    if (input.action) this.data.siteTrip = openedTrip;
    const onResponse = (response: ResponseTo<'retrieve'>): void => {
      // If a trip has been opened or changed in the meantime, `siteTrip` refers to a different object by now, and this
      // assignment doesn't affect it.
      openedTrip.recLoc = response.response?.model?.recLoc ?? null;
      fn.call(this, response, input);
    };
    this._submitJsonRequest('retrieve', input, { fn: onResponse, runAfterLogin });
  },

  /** Called when a request creates a trip plan on the booking site, or changes the plan or trip that is open there. */
  __markSiteTripChanged(): void {
    this.data.siteTrip = { recLoc: null };
  },

  /** Has the booking site discard the open trip plan. If a booked trip is open, it remains as it was booked. */
  __closeSiteTrip(search: SearchInput | null | undefined, fn: (response: ResponseTo<'ignoreTripPlan'>) => void): void {
    const tripToClose = this.data.siteTrip;
    const onResponse = (response: ResponseTo<'ignoreTripPlan'>): void => {
      // Clear `siteTrip` only if no other trip has been opened in the meantime.
      if (!response.noResponseReason && !isRefused(response) && this.data.siteTrip === tripToClose)
        this.data.siteTrip = null;
      fn(response);
    };
    this._submitJsonRequest('ignoreTripPlan', search ?? placeholderSearch, { fn: onResponse });
  },

  /**
   * Called before a search. Closes the trip plan or booked trip that is open on the booking site, unless the traveller
   * is searching for something to add to it.
   */
  closeSiteTripBeforeSearch(startSearch: () => void): void {
    // A new search ignores an unconfirmed booking: the traveller has already been told where to check it.
    if (!this.getIsRebooking()) Object.assign(this.data, { uncertainBookingRequest: null, isBookingUncertain: false });
    if (this.getIsRebooking() || !this.data.siteTrip) {
      startSearch();
      return;
    }
    this.__closeSiteTrip(null, (response) => {
      if (response.error || hasSessionEnded(response)) this.__handleResponse(response);
      else startSearch();
    });
  },

  /**
   * Called before a trip plan or a booked trip is changed. For the first change of a booked trip, makes sure that this
   * trip is open on the booking site.
   */
  __ensureSiteTripIsOpen(onOpen: () => void): void {
    const shownTrip = this.getCurrentPnr();
    if (!this.__isFirstTripChange() || !shownTrip || this.data.siteTrip?.recLoc === shownTrip.recLoc) {
      onOpen();
      return;
    }
    const { lastName = '', firstName = '' } = this.getUser() ?? {};
    this.__openSiteTrip({ recLoc: shownTrip.recLoc, lastName, firstName, action: 'MODIFY' }, (response) => {
      const trip = this.__handleResponse(response);
      if (!trip) return;
      if (getTripComparisonKey(trip) === getTripComparisonKey(shownTrip)) {
        onOpen();
        return;
      }
      this.setCurrentPnr(trip);
      const localizedMessage = this.getResourceSet().res.pnr.label.tripChanged;
      kormex.appCtrl.load('kormex/pnr', [createOwnMessage(localizedMessage, 'E')], true);
    });
  },
});
