import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { endedFlows, pickEntries } from '../flows';
import type { SearchFormData } from './SearchFormData';

/** What the traveller chooses in the search form, while other pages are shown. */
export const searchForm = members<Controller>()({
  /** From the traveller's own place, and direct or not as the site has it. */
  __beginForm(): void {
    this.__end('form');
    this.setDefaultDeparture();
    const { SITE_ALLOW_DIRECT_FLIGHTS, SITE_DEF_USE_DIRECT_TRIP } = this.getSiteParameters() ?? {};
    this.setIsDirectTrips(SITE_ALLOW_DIRECT_FLIGHTS === true && SITE_DEF_USE_DIRECT_TRIP === true);
  },

  __copyForm(): SearchFormData {
    return pickEntries(this.data, Object.keys(endedFlows.form) as (keyof SearchFormData)[]) as SearchFormData;
  },

  /** Opens a form for what is to join the plan. */
  __beginAddition(chosen: Partial<SearchFormData>): void {
    // The last form was for the plan as it is now
    this.__forgetCheckout();
    const formBefore = this.__copyForm();
    this.__beginForm();
    Object.assign(this.data, { departureLocation: null, ...chosen, isRebooking: true, formBefore });
    this.setChosenDepartureDate(chosen.departureDate);
    this.setChosenArrivalDate(chosen.arrivalDate);
  },
  /** The traveller finds the form as it was before. */
  endAddition(): void {
    Object.assign(this.data, this.data.formBefore, { isRebooking: false, formBefore: null });
  },
});
