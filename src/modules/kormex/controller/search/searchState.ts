import { attempt } from '#kormex/js/shared/attempt';
import { readClock } from '#kormex/js/shared/days';
import type { Company } from '#kormex/records/search/Company';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { members } from '#vanto/global/members';
import type { CalendarModel } from '#vanto/widgets/calendar/CalendarModel';
import type { Controller } from '../Controller';

/** What an embedding host knows of the trip. */
export interface SearchPrefill {
  eLocation?: string;
  bDateTime?: Date;
  eDateTime?: Date;
}

/** A place of which only the code is known. */
function createPlace(code: string): SearchPlace {
  return { cityName: code, iata: code, locationCode: code, exactMatch: false, type: 'undefined', userInput: true };
}

/** Chooses by the number of a bound: the first list for the outbound, 0; the second for the inbound, 1. */
const ofBound = <List>(bound: number, ...lists: List[]): List | undefined =>
  lists.find((_list, index) => index === bound);

/** What the search form and the lists of results keep while other pages are shown. */
export const searchState = members<Controller>()({
  getTripType(): TripType {
    return this.data.tripType ?? 'R';
  },
  /** Another kind of trip starts without a return, except where the host has given one. */
  setTripType(type: TripType): void {
    const isReturnAdded = type === 'R' && this.getTripType() === 'O';
    this.data.tripType = type;
    if (kormex.appCtrl.getIsOutlookContext()) return;
    this.setIsReturnAdded(isReturnAdded);
    this.setArrivalDate(null);
    this.setChosenArrivalDate(null);
    this.setReturnTime(null);
  },

  /** The chosen search type; until there is one, it follows from what the site sells. */
  getSearchType(): SearchType | null | undefined {
    this.data.searchType ??= this.__findSearchType();
    return this.data.searchType;
  },
  setSearchType(type?: SearchType | null): void {
    this.data.searchType = type;
  },
  __findSearchType(): SearchType | null {
    const site = this.getSiteParameters() ?? {};
    const showsHotels = site.SITE_HOTEL === true && site.SITE_MOB_FDISPLAY_HOTEL === true;
    if (showsHotels && site.SITE_DEFAULT_BOOKING_PAGE === 'Hotel') return 'HOTEL';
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
    if (code) this.setDepartureLocation(createPlace(code));
  },
  getRailProvider(): string {
    return this.getSiteParameters()?.SITE_RAIL_PROVIDER || 'SNCF';
  },

  /** Takes over what the embedding host knows of the trip. */
  setSearchInput({ eLocation, bDateTime, eDateTime }: SearchPrefill): void {
    if (bDateTime && eDateTime) {
      this.data.eventDates = { departure: readClock(bDateTime), back: readClock(eDateTime) };
    }
    if (eLocation) this.setArrivalLocation(createPlace(eLocation));
  },

  /** The date pickers offer the months from the login on. */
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
    return ofBound(bound, this.data.OutCompanyList, this.data.InCompanyList);
  },
  getStopsList(bound: number): number[] | null | undefined {
    return ofBound(bound, this.data.OutStopsList, this.data.InStopsList);
  },

  /** The search form is open: but for a plan to which something is added, what came before is over. */
  clearSearchData(): void {
    this.__end('search');
    if (!this.getIsRebooking()) this.__endPlan();
  },
});
