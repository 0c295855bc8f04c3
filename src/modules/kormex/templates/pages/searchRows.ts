import type { PageId } from '#kormex/cfg/PageId';
import type { Day } from '#kormex/js/dates/days';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { samplePlaces } from '#kormex/js/shared/samplePlaces';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { defineMembers } from '#vanto/global/defineMembers';
import { formatSearchDate } from './searchPresets';

interface Form extends modules.kormex.templates.pages.SearchScript {}

type TripInput = Pick<SearchInput, 'tripType' | 'departureDate' | 'arrivalDate' | 'pageTicket' | 'tripReason'>;

/** The methods that the search form for flights and trains shares with the search form for packages. */
export const searchRows = defineMembers<Form>()({
  _prepareDemoSearch(): void {
    const { moduleCtrl } = this;
    moduleCtrl.setDepartureLocation(samplePlaces.departure);
    moduleCtrl.setArrivalLocation(samplePlaces.arrival);
    kormex.appCtrl.mockAir = true;
  },
  stopIfDemoMode(): boolean {
    return warnIfDemoMode(this.moduleCtrl);
  },

  onLocationClick(event: TapEvent, picker: PageId): void {
    stop(event);
    if (!this.stopIfDemoMode()) kormex.appCtrl.load(picker);
  },

  onDateClick(event: TapEvent): void {
    stop(event);
    this.moduleCtrl.raiseEvent({ name: 'calendar.loading' });
    kormex.appCtrl.load('kormex/outboundcalendar');
  },

  canSelectTripReason(): boolean {
    return !this.isOnDefaultSite() && (this.siteParams.tripReasons?.length ?? 0) > 1;
  },
  /**
   * Finds the selected trip reason, ignoring case, and returns the site's code for it. Returns an empty string if no
   * reason is selected.
   */
  getTripReasonCode(): string {
    const selectedCode = this.moduleCtrl.getSelectedTripReason()?.toLowerCase();
    return this.siteParams.tripReasons?.find(({ code }) => code.toLowerCase() === selectedCode)?.code ?? '';
  },
  changeTripReason(): void {
    const select = jQuery('#tripReason').addClass('isChosen');
    const value = String(select.val());
    select.removeError();
    this.moduleCtrl.setSelectedTripReason(value);
    this.moduleCtrl.raiseEvent({ name: 'kormex.search.tripReasonSelected', value });
  },

  /** Returns the trip data for a search request, apart from the places. */
  _createTripInput(): TripInput {
    const { moduleCtrl, siteParams } = this;
    const tripType = moduleCtrl.getTripType();
    const pageTicket = moduleCtrl.getPageTicket();
    const tripReason = this.canSelectTripReason() ? this.getTripReasonCode() : siteParams.tripReasons?.[0]?.code;
    return {
      tripType,
      departureDate: formatSearchDate(moduleCtrl.getDepartureDate() as Day, getFieldValue('depTime')),
      arrivalDate:
        tripType === 'R' ? formatSearchDate(moduleCtrl.getArrivalDate() as Day, getFieldValue('retTime')) : null,
      ...(pageTicket && { pageTicket }),
      ...(tripReason && { tripReason }),
    };
  },

  /**
   * Measures the scroll area again after a delay. By then, the error messages are rendered, which change the height of
   * the form.
   */
  refreshScrollAreaLater(): void {
    this.$wait(500, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
  },
});
