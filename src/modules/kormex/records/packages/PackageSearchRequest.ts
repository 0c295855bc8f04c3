import type { PackageProductType } from './PackageRecommendation';

export interface BaseBound {
  /** `fromLocation` and `toLocation` contain an IATA code, or the text that the traveller has typed. */
  fromLocation: string | undefined;
  toLocation: string | undefined;
  /** The date and time as "yyyy/MM/dd HH:mm:ss". Null for the return of a one-way trip. */
  dateTime: string | null;
}

export interface PackageSearchRequest {
  baseBounds: [outbound: BaseBound, inbound: BaseBound];
  /** The types of products that the booking site sells, in the order air, hotel, car. */
  products: PackageProductType[];
}
