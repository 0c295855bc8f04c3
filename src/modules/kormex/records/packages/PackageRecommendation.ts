import type { CarOffer } from './CarOffer';
import type { FlightOffer } from './FlightOffer';
import type { HotelOffer } from './HotelOffer';
import type { PackagePrice } from './PackagePrice';

export type PackageProductType = 'AIR' | 'HOTEL' | 'CAR';

/** The fields that flights, hotels and cars have in common. A booking request contains only these fields. */
export interface PackageOffer {
  type: PackageProductType;
  /** Identifies the offer within its product. It can differ from the offer's position in the list. */
  index: number;
  /** The index of the hotel room; null for flights and cars. */
  subIndex: number | null;
  price?: PackagePrice | null;
  dangerousGoods: boolean;
  purchaseConditionsAvailable: boolean;
}

/**
 * An offer for a flight, a hotel or a car. Its dates are local times, although they are labelled as GMT: "2014/11/11
 * 18:10:00 GMT+0000".
 */
export type PackageRecommendation = FlightOffer | HotelOffer | CarOffer;
