import type { PackageProductType } from './PackageRecommendation';

export interface BaseBound {
  /** IATA codes, or what the traveller has typed. */
  fromLocation: string | undefined;
  toLocation: string | undefined;
  /** "yyyy/MM/dd HH:mm:ss"; null for the return of a one-way trip. */
  dateTime: string | null;
}

export interface PackageSearchRequest {
  baseBounds: [out: BaseBound, back: BaseBound];
  /** The products that the site offers, in the order air, hotel, car. */
  products: PackageProductType[];
}
