import type { CarOffer } from './CarOffer';
import type { FlightOffer } from './FlightOffer';
import type { HotelOffer } from './HotelOffer';
import type { PackagePrice } from './PackagePrice';

export type PackageProductType = 'AIR' | 'HOTEL' | 'CAR';

/** What all offers have, and what names one in a booking. */
export interface PackageOffer {
  type: PackageProductType;
  /** Unique within its product; not its position. */
  index: number;
  /** The room of a hotel. */
  subIndex: number | null;
  price?: PackagePrice | null;
  dangerousGoods: boolean;
  purchaseConditionsAvailable: boolean;
}

/** An offer of any product. Its dates are local times, whatever their label says: "2014/11/11 18:10:00 GMT+0000". */
export type PackageRecommendation = FlightOffer | HotelOffer | CarOffer;
