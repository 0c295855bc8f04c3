/** An airport or a city that matches the typed text. */
export interface LocationSuggestion extends Area {
  /** The kind of airport or city. `AIRResourcesHandlerBean` explains the values. */
  type?: number;
  /** The three-letter code of the location. */
  iata: string;
  cityName: string;
  airportName?: string | null;
  exactMatch?: boolean;
}

/** The state and country of a location. Missing values are empty strings. */
export interface Area {
  stateCode: string;
  stateName: string;
  countryCode: string;
  countryName: string;
}
