import type { LocationBean } from '../LocationBean';

/** A place that the traveller has chosen or typed; one of the site's candidates keeps all its fields. */
export interface SearchPlace extends Partial<Omit<LocationBean, 'type'>> {
  /** The city or, for a station, its name; for a typed place, the text. */
  cityName: string;
  /** What the site resolves: the code of an airport or city, the name of a station, or the typed text. */
  locationCode: string;
  /** The same as `locationCode`, so not always a code. */
  iata?: string;
  airportName?: string | null;
  /** The name of a suggested station; it marks the place as one. */
  IATAcode?: string;
  /**
   * 1, 3, 6 and 7 are cities, 2, 4, 5 and 8 airports; "rail" is a suggested station, the text "undefined" a typed or
   * default place. A candidate has its rail provider here, or null.
   */
  type?: number | string | null;
  exactMatch?: boolean;
  /** True for a place that the application filled in, false for one that the traveller typed. */
  userInput?: boolean;
}
