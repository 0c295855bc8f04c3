import type { SearchInput } from '../search/SearchInput';
import type { SearchPlace } from '../search/SearchPlace';

/**
 * The request that discards a trip plan always contains a search. If the application has no search to send, it sends
 * this fixed one.
 */
export interface PlaceholderSearch
  extends Pick<SearchInput, 'tripType' | 'searchType' | 'departureDate' | 'arrivalDate' | 'tripReason'> {
  departure: SearchPlace;
  arrival: SearchPlace;
}
