import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { clearedFlows, pickEntries } from '../flows';
import type { SearchFormData } from './SearchFormData';

/** Resets, saves and restores the traveller's entries in the search form. */
export const searchForm = members<Controller>()({
  /**
   * Resets the search form to its defaults: the traveller's default departure, and the booking site's setting for
   * direct trips.
   */
  __beginForm(): void {
    this.__clearFlows('form');
    this.setDefaultDeparture();
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.getSiteParameters() ?? {};
    this.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
  },

  __copyForm(): SearchFormData {
    return pickEntries(this.data, Object.keys(clearedFlows.form) as (keyof SearchFormData)[]) as SearchFormData;
  },

  /** Prepares the search form for adding another product, such as a hotel, to the trip plan. */
  __beginAddition(chosen: Partial<SearchFormData>): void {
    // The checkout form was built for the current trip plan, which is about to change.
    this.__clearCheckoutData();
    const previousSearchForm = this.__copyForm();
    this.__beginForm();
    Object.assign(this.data, { departureLocation: null, ...chosen, isRebooking: true, previousSearchForm });
    this.setSelectedDepartureDate(chosen.departureDate);
    this.setSelectedArrivalDate(chosen.arrivalDate);
  },
  /** Restores the search form as it was before the traveller began to add something to the trip plan. */
  endAddition(): void {
    const { previousSearchForm } = this.data;
    // The form clears its time window and cabin classes if it opens with a tab other than `previousTab`.
    if (previousSearchForm) this._data.previousTab = previousSearchForm.searchType;
    Object.assign(this.data, previousSearchForm, { isRebooking: false, previousSearchForm: null });
  },
});
