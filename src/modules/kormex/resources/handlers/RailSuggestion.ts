/**
 * A station that matches the typed text. The optional fields depend on whether the station was found on the device or
 * by the booking site.
 */
export interface RailSuggestion {
  type: 'rail';
  locationName: string;
  locationCode: string;
  cityName: string;
  countryCode: string;

  /** The station's name. Set if the station was found in a file on the device. */
  IATAcode?: string;

  // The following fields are set if the station was found by the booking site.
  airportName?: string;
  alias?: string;
  countryName?: string;
  iata?: string;
  stateCode?: null;
  stateName?: string;
}
