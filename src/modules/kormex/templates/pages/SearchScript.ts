import { stop, type TapEvent } from '#kormex/js/page/taps';
import { listEnabledProducts } from '#kormex/js/trips/additions';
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

/** How long to wait for the advanced options to slide open or closed, in milliseconds. */
const slideDuration = 600;

/** The search form for a trip. The traveller's selections are stored in the controller. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SearchScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    siteParams: SiteParameters;
    hotelAvailable: boolean;
    /** Selects one of the two icons for the button that swaps the departure and the arrival. */
    flipFlag: boolean;
    /**
     * Stops the timer that reports an error if the hotel search takes too long to load. Otherwise the timer could
     * report that error while a flight search is loading.
     */
    cancelHotelTimeout?: () => void;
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
      this.hotelAvailable = !isDemo && listEnabledProducts(this.siteParams).includes('HOTEL');
      this.flipFlag = true;
      moduleCtrl.bookingCtrl?.resetConfirmationData();
      moduleCtrl.clearSearchData();
      this._ensureAvailableSearchType();
      if (isDemo) this._prepareDemoSearch();
      data.shopperDisplay = kormex.appCtrl.hotelShopperLoaded === 'yes';
      data.currentTab = moduleCtrl.getSearchType();
      const options = [moduleCtrl.getTimeWindow(), moduleCtrl.getAIRCabinClass(), moduleCtrl.getRAILCabinClass()];
      // Show the advanced options if any of them is set, so that the traveller notices them. A search of another type
      // starts without options.
      data.moreOptionsShown = data.previousTab === data.currentTab && options.some(Boolean);
      if (moduleCtrl.getIsRebooking() && !moduleCtrl.getRebookingMoreoptions()) this.timeFunction();
    },
    /**
     * Selects the first tab if there is none for the current search type. A site can offer kinds of travel that are not
     * available in the application.
     */
    _ensureAvailableSearchType(): void {
      const { moduleCtrl } = this;
      const tabs = this.getSearchTabs();
      if (tabs.some(({ type }) => type === moduleCtrl.getSearchType())) return;
      moduleCtrl.setSearchType(tabs[0]?.type);
      moduleCtrl.setDefaultDeparture();
    },

    $viewReady(): void {
      kormex.appCtrl.endAutomaticLogin();
      kormex.appCtrl.slideInputs();
      this._updateDatesEveryMinute();
      this._highlightSelectedTabs();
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

    getSearchTabs(): SearchTab[] {
      const enabledProducts = listEnabledProducts(this.siteParams);
      const [air, rail] = [enabledProducts.includes('AIR'), enabledProducts.includes('RAIL')];
      return [
        ...(air ? [{ id: 'air', type: 'AIR' } as const] : []),
        ...(air && rail ? [{ id: 'airRail', type: 'MIXED' } as const] : []),
        ...(rail ? [{ id: 'rail', type: 'RAIL' } as const] : []),
        ...(this.hotelAvailable ? [{ id: 'hotel', type: 'HOTEL' } as const] : []),
      ];
    },
    _highlightSelectedTabs(): void {
      const { moduleCtrl } = this;
      for (const { id, type } of this.getSearchTabs()) {
        jQuery(`#${id}`).toggleClass('selected', type === moduleCtrl.getSearchType());
      }
      jQuery('#oneWay').toggleClass('selected', moduleCtrl.getTripType() === 'O');
      jQuery('#roundTrip').toggleClass('selected', moduleCtrl.getTripType() === 'R');
    },

    onSearchTypeClick(event: TapEvent, type: SearchType): void {
      stop(event);
      const { data, moduleCtrl } = this;
      const previousType = moduleCtrl.getSearchType();
      if (type === previousType) {
        // Try again to load the hotel search, which may have failed to load the first time.
        if (type === 'HOTEL') this.showHotelSearchPanel();
        return;
      }
      if (this.stopIfDemoMode()) return;
      moduleCtrl.setSearchType(type);
      moduleCtrl.setDefaultDeparture();
      data.currentTab = type;
      this._highlightSelectedTabs();
      if (type === 'HOTEL') {
        this.showHotelSearchPanel();
        return;
      }
      this.hideHotelSearchPanel();
      this._slideInForm(previousType, type);
      if (!kormex.appCtrl.getIsOutlookContext()) this.setPresetDates();
      this.$refresh({ section: 'locationSectionId' });
      this.$refresh({ section: 'sectionDates' });
      if (previousType === 'HOTEL') this.refreshScrollAreaLater();
    },
    /** Slides the form in from the side of the newly selected tab. */
    _slideInForm(from: SearchType | null | undefined, to: SearchType): void {
      const types = this.getSearchTabs().map(({ type }) => type);
      const panel = document.getElementById('sharedSearchPanel') as HTMLElement;
      if (types.indexOf(to) > types.indexOf(from ?? to)) kormex.appCtrl.slideScreenLeft(panel);
      else kormex.appCtrl.slideScreenRight(panel);
    },

    onTripTipClick(event: TapEvent, type: TripType): void {
      stop(event);
      if (type === this.moduleCtrl.getTripType() || this.stopIfDemoMode()) return;
      this.moduleCtrl.setTripType(type);
      this._highlightSelectedTabs();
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
      this.$wait(slideDuration, () => {
        this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
        this.myScroll?.scrollTo(0, isShown ? this.myScroll.maxScrollY : 0);
      });
    },
  },
});
