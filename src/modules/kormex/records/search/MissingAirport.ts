import type { SearchInput } from './SearchInput';

/**
 * Describes a search for flights and trains that can't continue, because no airport was found for the departure or the
 * arrival.
 */
export interface MissingAirport {
  /**
   * The search that can't continue. This is the original record, not a copy: the airport that the traveller selects is
   * added to it.
   */
  tmpSearchInput: SearchInput;
  /** The place without an airport: 0 for the departure, 1 for the arrival. */
  location: 0 | 1;
  /** Whether this record has already been shown on the page where the traveller selects an airport. */
  used: boolean;
}
