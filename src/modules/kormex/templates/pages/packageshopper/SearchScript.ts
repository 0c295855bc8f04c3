import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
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
      this.siteParams = moduleCtrl.getSiteParameters() ?? {};
      moduleCtrl.bookingCtrl?.resetConfirmationData();
      moduleCtrl.clearSearchData();
      // A search for packages has the same search type as a search for flights.
      moduleCtrl.setSearchType('AIR');
      if (kormex.appCtrl.isDemoMode()) this._prepareDemo();
      data.currentTab = 'AIR';
    },
    $viewReady(): void {
      kormex.appCtrl.endAutomaticLogin();
      this._followTime();
      this.moduleCtrl.tracePageView(describeUse('MOB_PackageShopperSearch'));
    },

    onSearchFormSubmit(event: TapEvent): void {
      stop(event);
      if (jQuery('#sharedSearchPanel').check([])) this.moduleCtrl.initSearch(this._describeSearch());
      else this.measureSoon();
    },
    _describeSearch(): SearchInput {
      const { moduleCtrl } = this;
      return {
        ...this._describeTrip(),
        searchType: 'AIR',
        departure: moduleCtrl.getDepartureLocation() as SearchPlace,
        arrival: moduleCtrl.getArrivalLocation() as SearchPlace,
        timeWindow: this._findDefaultWindow(),
      };
    },
  },
});
