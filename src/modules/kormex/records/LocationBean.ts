import type { Currency } from './Price';

/** A city, an airport, a station or an address. */
export interface LocationBean {
  locationCode: string;
  locationName: string | null;
  cityCode: string;
  cityName: string;
  formattedCityName: string;
  countryCode: string;
  countryName: string | null;
  stateCode: string | null;
  stateName: string | null;
  /**
   * The latitude and longitude. A number is in degrees. A string, as sent by the booking site, contains the degrees
   * multiplied by 100,000.
   */
  latitude: string | number | null;
  longitude: string | number | null;
  currency: Currency;
  /** The rail provider of a station. */
  type: string | null;
  terminal?: string | null;
  /** The address lines of a place, if the place belongs to a service that was booked outside the booking site. */
  locationAddressBean?: { addressList: string[] };
}
