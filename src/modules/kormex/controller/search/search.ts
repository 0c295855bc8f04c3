import type { BoundInput } from '#kormex/records/fares/BoundInput';
import type { AutocompleteFileRequest } from '#kormex/records/search/AutocompleteFile';
import type { CommonSearchCache, SearchCache } from '#kormex/records/search/SearchCache';
import type { CommonSearchFilter, ListFilter } from '#kormex/records/search/SearchFilter';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

/** A record may be given as its JSON text. */
type Input = [input: SearchInput | string];
type FilterEntries = [company: string[], stops: ListFilter['stops'], fares: string[], price: ListFilter['price']];

/** Searches for trips, and helps to find places. */
export const search = members<Controller>()({
  initSearch: notThereYet<Input>('initSearch'),
  initAirportsForMixedSearch: notThereYet<Input>('initAirportsForMixedSearch'),
  search: notThereYet<Input>('search'),
  searchInbound: notThereYet<[outbound: BoundInput | string]>('searchInbound'),
  classicSearch: notThereYet<Input>('classicSearch'),
  setFareList: notThereYet<[]>('setFareList'),
  setClassicSearchFilter: notThereYet<[...FilterEntries, selCompanyList: string[]]>('setClassicSearchFilter'),
  getCommonSearchFilter: notThereYet<[], CommonSearchFilter>('getCommonSearchFilter'),
  setCommonSearchFilter:
    notThereYet<[...FilterEntries, isClassic: boolean, bound: number, selectedCompany: string[]]>(
      'setCommonSearchFilter',
    ),
  getCommonSearchCache: notThereYet<[], CommonSearchCache>('getCommonSearchCache'),
  setCommonSearchCache: notThereYet<[cache: CommonSearchCache | null]>('setCommonSearchCache'),
  getClassicSearchCache: notThereYet<[], SearchCache>('getClassicSearchCache'),
  setClassicSearchCache: notThereYet<[cache: SearchCache | null]>('setClassicSearchCache'),
  getAutocompleteFile: notThereYet<[request: AutocompleteFileRequest]>('getAutocompleteFile'),
});
