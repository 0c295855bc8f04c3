/** An airport or a city suggested for the letters typed so far. */
export interface LocationSuggestion extends Area {
  /** What kind of airport or city it is; see the bean of the airport handler. */
  type?: number;
  /** The location code. */
  iata: string;
  cityName: string;
  airportName?: string | null;
  exactMatch?: boolean;
}

/** The state and the country of a location; texts that are empty where there is none. */
export interface Area {
  stateCode: string;
  stateName: string;
  countryCode: string;
  countryName: string;
}
