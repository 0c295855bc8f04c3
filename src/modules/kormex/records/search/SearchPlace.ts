import type { LocationBean } from '../LocationBean';

/**
 * A place that the traveller has typed or selected. If the booking site has found the place, the record also contains
 * all fields that the site has sent.
 */
export interface SearchPlace extends Partial<Omit<LocationBean, 'type'>> {
  /** The name of the city or station, or the text that the traveller has typed. */
  cityName: string;
  /**
   * Identifies the place in a search request. This is the code of an airport or city, the name of a station, or the
   * typed text.
   */
  locationCode: string;
  /** Usually the same value as `locationCode`, so it isn't always a code. */
  iata?: string;
  airportName?: string | null;
  /** The name of a suggested station. If this field is set, the place is a station. */
  IATAcode?: string;
  /**
   * The kind of place:
   * - 1, 3, 6 or 7: a city
   * - 2, 4, 5 or 8: an airport
   * - "rail": a suggested station
   * - "undefined": a typed or default place
   * - the rail provider or null: a place that the booking site has found
   */
  type?: number | string | null;
  exactMatch?: boolean;
  /**
   * Despite its name, this is false for a place that the traveller has typed. It is true for a place that the
   * application has created from a code alone.
   */
  userInput?: boolean;
}
