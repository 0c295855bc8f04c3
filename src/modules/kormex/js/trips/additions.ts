import type { PublicController } from '#kormex/controller/Controller';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/** What can be added to a trip. */
export type Product = 'AIR' | 'RAIL' | 'HOTEL';

const products: Product[] = ['AIR', 'RAIL', 'HOTEL'];

/** However many hotels the site allows. */
const mostHotels = 6;

export const listOffered = (site: SiteParameters): Product[] =>
  products.filter((product) => !!site[`SITE_${product}`] && !!site[`SITE_MOB_FDISPLAY_${product}`]);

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

const readPlace = ({ cityCode = '', cityName = '', locationCode = '' }: Stay['place']): SearchPlace => ({
  userInput: false,
  type: '',
  locationCode: cityCode,
  cityName,
  iata: locationCode,
});

/** Begins a search whose result joins the trip plan. */
export function addProduct(moduleCtrl: PublicController, product: Product, stay?: Stay): void {
  moduleCtrl.raiseEvent('summary.loading');
  moduleCtrl.setSearchType(product);
  moduleCtrl.setTripType('R');
  moduleCtrl.setDepartureDate(stay?.from ?? null);
  moduleCtrl.setArrivalDate(stay?.to ?? null);
  moduleCtrl.setIsRebooking(true);
  moduleCtrl.clearJustifications();
  if (product === 'HOTEL') {
    // The back button works while the hotel search loads
    kormex.appCtrl.isLoading = false;
    moduleCtrl.raiseEvent('summary.addHotel');
  } else {
    moduleCtrl.setDepartureLocation(null);
    moduleCtrl.setArrivalLocation(stay ? readPlace(stay.place) : null);
  }
  moduleCtrl.initTripSummary();
}
