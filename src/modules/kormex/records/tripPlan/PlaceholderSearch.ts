import type { SearchInput } from '../search/SearchInput';
import type { SearchPlace } from '../search/SearchPlace';

/** The fixed search that is sent to drop a trip plan when there is no real one to name. */
export interface PlaceholderSearch
  extends Pick<SearchInput, 'tripType' | 'searchType' | 'departureDate' | 'arrivalDate' | 'tripReason'> {
  departure: SearchPlace;
  arrival: SearchPlace;
}
