/*
 * Combines the shared date and row helpers with the start and submit steps of the package search
 * form. Each time the data is ready, the previous search is cleared from the controller, and the
 * minute timer for the dates starts once the view is ready. A submit validates the form and then
 * merges the trip input, the stored places and the site's default time window into one search
 * input.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { searchDates } from '../searchDates';
import { searchRows } from '../searchRows';

/**
 * The search form for packages of flight, hotel and car. The selected places and dates are stored in the controller.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.SearchScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { siteParams: SiteParameters },
  $prototype: {
    ...searchDates,
    ...searchRows,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      // The shared date methods read settings from this field, and the empty object keeps those
      // reads from failing without site parameters.
      this.siteParams = moduleCtrl.getSiteParameters() ?? {};
      moduleCtrl.bookingCtrl?.resetConfirmationData();
      moduleCtrl.clearSearchData();
      // A search for packages has the same search type as a search for flights.
      moduleCtrl.setSearchType('AIR');
      if (kormex.appCtrl.isDemoMode()) this._prepareDemoSearch();
      data.currentTab = 'AIR';
    },
    $viewReady(): void {
      kormex.appCtrl.endAutomaticLogin();
      // One call is enough, because the method schedules itself again.
      this._updateDatesEveryMinute();
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_PackageShopperSearch'));
    },

    onSearchFormSubmit(event: TapEvent): void {
      stop(event);
      if (jQuery('#sharedSearchPanel').check([])) this.moduleCtrl.initSearch(this._createSearchInput());
      else this.refreshScrollAreaLater();
    },
    // Call this only after the form check has passed, because the casts assume that both places
    // are set.
    _createSearchInput(): SearchInput {
      const { moduleCtrl } = this;
      return {
        ...this._createTripInput(),
        searchType: 'AIR',
        departure: moduleCtrl.getDepartureLocation() as SearchPlace,
        arrival: moduleCtrl.getArrivalLocation() as SearchPlace,
        timeWindow: this._getDefaultTimeWindow(),
      };
    },
  },
});
