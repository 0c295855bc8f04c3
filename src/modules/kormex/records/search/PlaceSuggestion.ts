import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';

/** A station from the rail provider's file; the four names are the same text. */
export interface StationSuggestion {
  type: 'rail';
  locationName: string;
  cityName: string;
  IATAcode: string;
  locationCode: string;
  countryCode: string;
}

/** A station from the site's own lookup. */
export interface SiteStationSuggestion {
  type: 'rail';
  airportName: '';
  alias: string | null;
  cityName: string;
  locationCode: string;
  locationName: string;
  countryCode: string;
  countryName: string;
  iata: string | null;
  stateCode: null;
  stateName: string | null;
}

/** What the place pickers offer for the letters typed so far. */
export type PlaceSuggestion = LocationSuggestion | StationSuggestion;
