import { stop, type TapEvent } from '#kormex/js/page/taps';
import { describeUse } from '#kormex/js/shared/describeUse';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { searchDates } from '../searchDates';
import { setHour } from '../searchPresets';
import { searchRows } from '../searchRows';

/** Where a package of flight, hotel and car goes, and when; all that is chosen stays in the controller. */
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
      // A package is a trip of its own, also after a look at a booked one
      moduleCtrl.setSummaryToPnr(false);
      moduleCtrl.bookingCtrl?.resetConfirmationData();
      moduleCtrl.clearSearchData();
      if (kormex.appCtrl.isDemoMode()) this._prepareDemo();
      this._forgetPastDate();
      data.currentTab = moduleCtrl.getSearchType();
    },
    $viewReady(): void {
      kormex.appCtrl.endAutomaticLogin();
      this.moduleCtrl.tracePageView(describeUse('MOB_PackageShopperSearch'));
    },

    onMoreOptionsClick(event: TapEvent): void {
      stop(event);
      kormex.appCtrl.load('kormex/moreOptions');
    },

    onSearchFormSubmit(event: TapEvent): void {
      stop(event);
      if (jQuery('#sharedSearchPanel').check([])) this.moduleCtrl.initSearch(this._describeSearch());
      else this.measureSoon();
    },
    _describeSearch(): SearchInput {
      const { moduleCtrl, siteParams } = this;
      const { departureDate, departureHour, returnDate, returnHour } = this.findDates();
      const type = moduleCtrl.getSearchType();
      const pageTicket = moduleCtrl.getPageTicket();
      const tripReason = this.hasTripReasons() ? this.findTripReason() : siteParams.tripReasons?.[0]?.code;
      return {
        tripType: moduleCtrl.getTripType(),
        // The site may begin with its hotels, which have no search of places
        searchType: !type || type === 'HOTEL' ? 'AIR' : type,
        departure: moduleCtrl.getDepartureLocation() as SearchPlace,
        arrival: moduleCtrl.getArrivalLocation() as SearchPlace,
        departureDate: setHour(departureDate, departureHour),
        arrivalDate: returnDate ? setHour(returnDate, returnHour ?? '') : null,
        timeWindow: siteParams.SITE_TIME_WINDOW_DEFAULT?.slice(1) ?? '',
        ...(pageTicket && { pageTicket }),
        ...(tripReason && { tripReason }),
      };
    },
  },
});
