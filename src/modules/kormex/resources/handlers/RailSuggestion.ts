/** A station that may be meant; what it holds depends on who has found it. */
export interface RailSuggestion {
  type: 'rail';
  locationName: string;
  locationCode: string;
  cityName: string;
  countryCode: string;

  /** The station's name, from a file on the device. */
  IATAcode?: string;

  // From the booking site
  airportName?: string;
  alias?: string;
  countryName?: string;
  iata?: string;
  stateCode?: null;
  stateName?: string;
}
