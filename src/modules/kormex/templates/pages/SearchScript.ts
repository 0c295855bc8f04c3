import { stop, type TapEvent } from '#kormex/js/page/taps';
import { listProducts } from '#kormex/js/trips/additions';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import { hotelPanel } from './hotelPanel';
import { searchDates } from './searchDates';
import { searchRequest } from './searchRequest';
import { searchRows } from './searchRows';

interface SearchTab {
  id: string;
  type: SearchType;
}

/** How long the options take to slide, in milliseconds. */
const slideTime = 600;

/** Where a trip goes and when; all that is chosen stays in the controller. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SearchScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    siteParams: SiteParameters;
    hotelAvailable: boolean;
    /** Which of the two icons the button between the places has. */
    flipFlag: boolean;
    /** Ends the wait for the hotel shopper, as a later loader may be that of a flight search. */
    stopHotelWatch?: () => void;
  },
  $prototype: {
    ...searchDates,
    ...searchRows,
    ...searchRequest,
    ...hotelPanel,

    $dataReady(): void {
      const { data, moduleCtrl } = this;
      const isDemo = kormex.appCtrl.isDemoMode();
      this.siteParams = moduleCtrl.getSiteParameters() ?? {};
      this.hotelAvailable = !isDemo && listProducts(this.siteParams).includes('HOTEL');
      this.flipFlag = true;
      moduleCtrl.bookingCtrl?.resetConfirmationData();
      moduleCtrl.clearSearchData();
      this._chooseOfferedType();
      if (isDemo) this._prepareDemo();
      data.shopperDisplay = kormex.appCtrl.hotelShopperLoaded === 'yes';
      data.currentTab = moduleCtrl.getSearchType();
      const options = [moduleCtrl.getTimeWindow(), moduleCtrl.getAIRCabinClass(), moduleCtrl.getRAILCabinClass()];
      // No option restricts the search unseen; another kind of search starts without options
      data.moreOptionsShown = data.previousTab === data.currentTab && options.some(Boolean);
      if (moduleCtrl.getIsRebooking() && !moduleCtrl.getRebookingMoreoptions()) this.timeFunction();
    },
    /** The site may sell a kind of travel, but not on the phone. */
    _chooseOfferedType(): void {
      const { moduleCtrl } = this;
      const tabs = this.findSearchTabs();
      if (tabs.some(({ type }) => type === moduleCtrl.getSearchType())) return;
      moduleCtrl.setSearchType(tabs[0]?.type);
      moduleCtrl.setDefaultDeparture();
    },

    $viewReady(): void {
      kormex.appCtrl.endAutomaticLogin();
      kormex.appCtrl.slideInputs();
      this._followTime();
      this._markTabs();
      if (this.moduleCtrl.getSearchType() !== 'HOTEL') return;
      kormex.appCtrl.isLoading = false;
      this.showHotelSearchPanel();
    },

    $displayReady(): void {
      this.moduleCtrl.setBoundInputFaregroup(null);
      this.moduleCtrl.setClassicSearchAvailability(null);
      kormex.appCtrl.forceIscrollCreation = false;
    },

    $afterRefresh(): void {
      this.moduleCtrl.shouldShowFareDetails = false;
    },

    findSearchTabs(): SearchTab[] {
      const offered = listProducts(this.siteParams);
      const [air, rail] = [offered.includes('AIR'), offered.includes('RAIL')];
      return [
        ...(air ? [{ id: 'air', type: 'AIR' } as const] : []),
        ...(air && rail ? [{ id: 'airRail', type: 'MIXED' } as const] : []),
        ...(rail ? [{ id: 'rail', type: 'RAIL' } as const] : []),
        ...(this.hotelAvailable ? [{ id: 'hotel', type: 'HOTEL' } as const] : []),
      ];
    },
    _markTabs(): void {
      const { moduleCtrl } = this;
      for (const { id, type } of this.findSearchTabs()) {
        jQuery(`#${id}`).toggleClass('selected', type === moduleCtrl.getSearchType());
      }
      jQuery('#oneWay').toggleClass('selected', moduleCtrl.getTripType() === 'O');
      jQuery('#roundTrip').toggleClass('selected', moduleCtrl.getTripType() === 'R');
    },

    onSearchTypeClick(event: TapEvent, type: SearchType): void {
      stop(event);
      const { data, moduleCtrl } = this;
      const before = moduleCtrl.getSearchType();
      if (type === before) {
        // The hotel shopper may have failed to load
        if (type === 'HOTEL') this.showHotelSearchPanel();
        return;
      }
      if (this.stopIfDemoMode()) return;
      moduleCtrl.setSearchType(type);
      moduleCtrl.setDefaultDeparture();
      data.currentTab = type;
      this._markTabs();
      if (type === 'HOTEL') {
        this.showHotelSearchPanel();
        return;
      }
      this.hideHotelSearchPanel();
      this._slideIn(before, type);
      if (!kormex.appCtrl.getIsOutlookContext()) this.setPresetDates();
      this.$refresh({ section: 'locationSectionId' });
      this.$refresh({ section: 'sectionDates' });
      if (before === 'HOTEL') this.measureSoon();
    },
    /** Slides the form in from the side on which the new tab stands. */
    _slideIn(from: SearchType | null | undefined, to: SearchType): void {
      const types = this.findSearchTabs().map(({ type }) => type);
      const panel = document.getElementById('sharedSearchPanel') as HTMLElement;
      if (types.indexOf(to) > types.indexOf(from ?? to)) kormex.appCtrl.slideScreenLeft(panel);
      else kormex.appCtrl.slideScreenRight(panel);
    },

    onTripTipClick(event: TapEvent, type: TripType): void {
      stop(event);
      if (type === this.moduleCtrl.getTripType() || this.stopIfDemoMode()) return;
      this.moduleCtrl.setTripType(type);
      this._markTabs();
      this.$refresh({ section: 'sectionDates' });
    },

    switchLocations(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      const departure = moduleCtrl.getDepartureLocation();
      moduleCtrl.setDepartureLocation(moduleCtrl.getArrivalLocation());
      moduleCtrl.setArrivalLocation(departure);
      this.flipFlag = !this.flipFlag;
      this.$refresh({ section: 'locationSectionId' });
    },

    directTripsToggle(isOn: boolean): void {
      this.moduleCtrl.setIsDirectTrips(isOn);
    },

    onAdvancedOptionsToggleClick(event: TapEvent): void {
      stop(event);
      const isShown = !this.data.moreOptionsShown;
      const content = jQuery('#advancedOptionsSlideContent');
      if (isShown) content.slideDown();
      else content.slideUp();
      vanto.utils.Json.setValue(this.data, 'moreOptionsShown', isShown);
      this.$wait(slideTime, () => {
        this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
        this.myScroll?.scrollTo(0, isShown ? this.myScroll.maxScrollY : 0);
      });
    },
  },
});
