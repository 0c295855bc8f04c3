import type { PublicController } from '#kormex/controller/Controller';
import { type Day, findDay } from '#kormex/js/shared/days';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** What can be added to a trip. */
export type Product = 'AIR' | 'RAIL' | 'HOTEL';

const products: Product[] = ['AIR', 'RAIL', 'HOTEL'];

/** However many hotels the site allows. */
const mostHotels = 6;

export const listProducts = (site: SiteParameters): Product[] =>
  products.filter((product) => site[`SITE_${product}`] === true && site[`SITE_MOB_FDISPLAY_${product}`] === true);

/** Whether a trip with so many hotels can have one more. */
export function hasRoomForHotel(hotels: number, { SITE_MAX_HOTEL_IN_SB }: SiteParameters): boolean {
  const limit = Number.parseInt(String(SITE_MAX_HOTEL_IN_SB), 10);
  return hotels < (Number.isNaN(limit) ? mostHotels : Math.min(limit, mostHotels));
}

/** A hotel of the trip: what is added goes there, for as long as it is booked. */
export interface Stay {
  place: Partial<Pick<LocationBean, 'cityCode' | 'cityName' | 'locationCode'>>;
  from: Date | null;
  to: Date | null;
}

const readDay = (date: Date | null): Day | undefined => (date ? findDay(date) : undefined);

const readPlace = ({ cityCode = '', cityName = '', locationCode = '' }: Stay['place']): SearchPlace => ({
  userInput: false,
  type: '',
  locationCode: cityCode,
  cityName,
  iata: locationCode,
});

/** Begins a search whose result joins the trip plan; why the trip is made stays the same. */
export function addProduct(
  moduleCtrl: PublicController,
  product: Product,
  selectTripReason: string | undefined,
  stay?: Stay,
): void {
  moduleCtrl.raiseEvent('summary.loading');
  if (product === 'HOTEL') {
    // The back button works while the hotel search loads
    kormex.appCtrl.isLoading = false;
    moduleCtrl.raiseEvent('summary.addHotel');
  }
  moduleCtrl.initTripSummary({
    searchType: product,
    selectTripReason,
    ...(stay && {
      departureDate: readDay(stay.from),
      arrivalDate: readDay(stay.to),
      arrivalLocation: readPlace(stay.place),
    }),
  });
}
