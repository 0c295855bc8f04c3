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
  /** Degrees times 100,000 as the site sends them; a number is in degrees. */
  latitude: string | number | null;
  longitude: string | number | null;
  currency: Currency;
  /** Rail provider of a station. */
  type: string | null;
  /** The terminal, which only the answers to a search tell. */
  terminal?: string | null;
  /** Address lines of a place that an outside provider names. */
  locationAddressBean?: { addressList: string[] };
}
