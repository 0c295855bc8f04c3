import { toTripTime } from '#kormex/js/dates/days';
import { attempt } from '#kormex/js/shared/attempt';
import type { Company } from '#kormex/records/search/Company';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { defineMembers } from '#vanto/global/defineMembers';
import type { CalendarModel } from '#vanto/widgets/calendar/CalendarModel';
import type { Controller } from '../Controller';

/** The details of a trip that the embedding mail client provides. */
export interface SearchPrefill {
  eLocation?: string;
  bDateTime?: Date;
  eDateTime?: Date;
}

/** Creates a place from its code, when nothing else is known about it. */
function createPlaceFromCode(code: string): SearchPlace {
  return { cityName: code, iata: code, locationCode: code, exactMatch: false, type: 'undefined', userInput: true };
}

/** Returns the first list for the outbound (`bound` is 0), or the second list for the inbound (`bound` is 1). */
const getListOfBound = <List>(bound: number, ...lists: List[]): List | undefined =>
  lists.find((_list, index) => index === bound);

/** The state of the search form and of the result lists, preserved while other pages are shown. */
export const searchState = defineMembers<Controller>()({
  getTripType(): TripType {
    return this.data.tripType ?? 'R';
  },
  /**
   * Sets the trip type, and clears the return date and time. If the application is embedded in a mail client, the
   * return date and time stay, since the mail client may have provided them.
   */
  setTripType(type: TripType): void {
    const isReturnAdded = type === 'R' && this.getTripType() === 'O';
    this.data.tripType = type;
    if (kormex.appCtrl.getIsOutlookContext()) return;
    this.setIsReturnAdded(isReturnAdded);
    this.setArrivalDate(null);
    this.setSelectedArrivalDate(null);
    this.setReturnTime(null);
  },

  /**
   * Returns the selected search type. Until one is selected, returns a default that depends on what the booking site
   * sells.
   */
  getSearchType(): SearchType | null | undefined {
    this.data.searchType ??= this.__getDefaultSearchType();
    return this.data.searchType;
  },
  setSearchType(type?: SearchType | null): void {
    this.data.searchType = type;
  },
  __getDefaultSearchType(): SearchType | null {
    const site = this.getSiteParameters() ?? {};
    const isHotelSearchEnabled = site.SITE_HOTEL === true && site.SITE_MOB_FDISPLAY_HOTEL === true;
    if (isHotelSearchEnabled && site.SITE_DEFAULT_BOOKING_PAGE === 'Hotel') return 'HOTEL';
    if (site.SITE_AIR === true && site.SITE_RAIL === true) return site.SITE_DEF_MIXED_SEARCH_OPT || 'MIXED';
    if (site.SITE_AIR === true) return 'AIR';
    if (site.SITE_RAIL === true) return 'RAIL';
    return site.SITE_HOTEL === true ? 'HOTEL' : null;
  },

  getDefaultAirport(): string | null {
    return this.data.user?.defaultAirport ?? null;
  },
  getDefaultStation(): string | null {
    return this.data.user?.defaultStation ?? null;
  },
  setDefaultDeparture(): void {
    const type = this.getIsPackageShopperEnabled() ? 'AIR' : this.getSearchType();
    const isRail = type === 'MIXED' || type === 'RAIL';
    const code = type === 'AIR' ? this.getDefaultAirport() : isRail ? this.getDefaultStation() : null;
    if (code) this.setDepartureLocation(createPlaceFromCode(code));
  },
  getRailProvider(): string {
    return this.getSiteParameters()?.SITE_RAIL_PROVIDER || 'SNCF';
  },

  /** Prefills the search form with the trip details from the embedding mail client. */
  setSearchInput({ eLocation, bDateTime, eDateTime }: SearchPrefill): void {
    if (bDateTime && eDateTime) {
      this.data.eventDates = { departure: toTripTime(bDateTime), back: toTripTime(eDateTime) };
    }
    if (eLocation) this.setArrivalLocation(createPlaceFromCode(eLocation));
  },

  /** Returns the calendar of the date pickers, which begins with the month of the login. */
  getCalendar(): CalendarModel | undefined {
    return attempt('KormExModuleCtrl', 'getCalendar', () => this.calendarCtrl.getData().calendar);
  },

  getLimitFareSV(): boolean {
    this.data.limitFareSV ??= true;
    return this.data.limitFareSV;
  },
  setLimitFareSV(isLimited: boolean): void {
    this.data.limitFareSV = isLimited;
  },

  getCompanyList(bound: number): Company[] | null | undefined {
    return getListOfBound(bound, this.data.OutCompanyList, this.data.InCompanyList);
  },
  getStopsList(bound: number): number[] | null | undefined {
    return getListOfBound(bound, this.data.OutStopsList, this.data.InStopsList);
  },

  /**
   * Called when the search form opens. Discards the previous search. Also discards the trip plan, unless the traveller
   * is adding something to it.
   */
  clearSearchData(): void {
    this.__clearFlowData('search');
    if (!this.getIsRebooking()) this.__clearTripPlan();
  },
});
