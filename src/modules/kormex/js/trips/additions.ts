import type { PublicController } from '#kormex/controller/Controller';
import { type Day, getCalendarDay } from '#kormex/js/dates/days';
import type { LocalTime } from '#kormex/js/dates/LocalTime';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** The kinds of elements that can be added to a trip. */
export type Product = 'AIR' | 'RAIL' | 'HOTEL';

const products: Product[] = ['AIR', 'RAIL', 'HOTEL'];

/** The maximum number of hotels in a trip, even if the booking site allows more. */
const maxHotels = 6;

export const listEnabledProducts = (site: SiteParameters): Product[] =>
  products.filter((product) => site[`SITE_${product}`] === true && site[`SITE_MOB_FDISPLAY_${product}`] === true);

/** Whether another hotel can be added to a trip that already has the given number of hotels. */
export function canAddHotel(hotelCount: number, { SITE_MAX_HOTEL_IN_SB }: SiteParameters): boolean {
  const limit = Number.parseInt(String(SITE_MAX_HOTEL_IN_SB), 10);
  return hotelCount < (Number.isNaN(limit) ? maxHotels : Math.min(limit, maxHotels));
}

/**
 * The place and dates of a hotel in the trip. They can prefill the search form when the traveller adds flights or
 * trains.
 */
export interface Stay {
  place: Partial<Pick<LocationBean, 'cityCode' | 'cityName' | 'locationCode'>>;
  from: LocalTime | null;
  to: LocalTime | null;
}

const toOptionalDay = (date: LocalTime | null): Day | undefined => (date ? getCalendarDay(date) : undefined);

const createSearchPlace = ({ cityCode = '', cityName = '', locationCode = '' }: Stay['place']): SearchPlace => ({
  userInput: false,
  type: '',
  locationCode: cityCode,
  cityName,
  iata: locationCode,
});

/**
 * Starts a search for an element to add to the trip. The search uses the trip's existing reason, `selectTripReason`.
 */
export function startProductSearch(
  moduleCtrl: PublicController,
  product: Product,
  selectTripReason: string | undefined,
  stay?: Stay,
): void {
  moduleCtrl.raiseEvent('summary.loading');
  if (product === 'HOTEL') {
    // The back button does nothing while `isLoading` is true. Reset it, so that the traveller can leave the page while
    // the hotel search is loading.
    kormex.appCtrl.isLoading = false;
    moduleCtrl.raiseEvent('summary.addHotel');
  }
  moduleCtrl.initTripSummary({
    searchType: product,
    selectTripReason,
    ...(stay && {
      departureDate: toOptionalDay(stay.from),
      arrivalDate: toOptionalDay(stay.to),
      arrivalLocation: createSearchPlace(stay.place),
    }),
  });
}
