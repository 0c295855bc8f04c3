import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { clearedFlows, pickEntries } from '../flows';
import type { SearchFormData } from './SearchFormData';

/** Resets, saves and restores the traveller's entries in the search form. */
export const searchForm = defineMembers<Controller>()({
  /**
   * Resets the search form to its defaults: the traveller's default departure, and the booking site's setting for
   * direct trips.
   */
  __resetSearchForm(): void {
    this.__clearFlowData('form');
    this.setDefaultDeparture();
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.getSiteParameters() ?? {};
    this.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
  },

  __copySearchForm(): SearchFormData {
    return pickEntries(this.data, Object.keys(clearedFlows.form) as (keyof SearchFormData)[]) as SearchFormData;
  },

  /** Prepares the search form for adding another product, such as a hotel, to the trip plan. */
  __prepareFormForAddition(initialValues: Partial<SearchFormData>): void {
    // The checkout form was built for the current trip plan, which is about to change.
    this.__clearCheckoutData();
    const previousSearchForm = this.__copySearchForm();
    this.__resetSearchForm();
    Object.assign(this.data, { departureLocation: null, ...initialValues, isRebooking: true, previousSearchForm });
    this.setSelectedDepartureDate(initialValues.departureDate);
    this.setSelectedArrivalDate(initialValues.arrivalDate);
  },
  /** Restores the search form as it was before the traveller began to add something to the trip plan. */
  restoreFormAfterAddition(): void {
    const { previousSearchForm } = this.data;
    // The form clears its time window and cabin classes if it opens with a tab other than `previousTab`.
    if (previousSearchForm) this._data.previousTab = previousSearchForm.searchType;
    Object.assign(this.data, previousSearchForm, { isRebooking: false, previousSearchForm: null });
  },
});
