/*
 * Pairs the names of search requests with the types of their input and response, for checks at
 * compile time only. Most of the searches start from the same `SearchInput`, whereas
 * `searchInbound` continues from a flight that was already selected.
 */
import type { BoundInput } from '../fares/BoundInput';
import type { AutocompleteFile, AutocompleteFileRequest } from '../search/AutocompleteFile';
import type { ClassicSearchModel } from '../search/ClassicSearchModel';
import type { InitSearchModel } from '../search/InitSearchModel';
import type { SearchInput } from '../search/SearchInput';
import type { SearchModel } from '../search/SearchModel';
import type { StationLookup, StationLookupRequest } from '../search/StationLookup';
import type { ServerAction } from './ServerAction';

export interface SearchActions {
  /**
   * Sent silently according to `actionRules`, so a traveller who is offline isn't told that it
   * failed.
   */
  autoComplete: ServerAction<AutocompleteFileRequest, AutocompleteFile>;
  'autocomplete@airrail/search': ServerAction<StationLookupRequest, StationLookup>;
  initSearch: ServerAction<SearchInput, InitSearchModel>;
  initAirportsForMixedSearch: ServerAction<SearchInput, InitSearchModel>;
  /**
   * Has 180 seconds to respond, whereas `searchInbound` isn't listed in `timeouts` and gets the
   * default of 120.
   */
  search: ServerAction<SearchInput, SearchModel>;
  /** Requests the offers for the return. The input is the selected outbound. */
  searchInbound: ServerAction<BoundInput, SearchModel>;
  classicSearch: ServerAction<SearchInput, ClassicSearchModel>;
}
