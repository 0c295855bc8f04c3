import type { PackageProductType } from './PackageRecommendation';

export interface BaseBound {
  /** IATA codes. */
  fromLocation: string;
  toLocation: string;
  /** Travels as "yyyy/MM/dd HH:mm:ss". */
  dateTime: Date;
}

export interface PackageSearchRequest {
  baseBounds: [out: BaseBound, back: BaseBound];
  /** Those that the site offers, in the order air, hotel, car. */
  products: PackageProductType[];
}
