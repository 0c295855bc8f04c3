import type { SearchInput } from './SearchInput';

/** A mixed search has found no airport for one of its ends. */
export interface MissingAirport {
  /** The search that waits, not a copy. */
  tmpSearchInput: SearchInput;
  /** Departure or arrival. */
  location: 0 | 1;
  /** The picker has taken the case over. */
  used: boolean;
}
