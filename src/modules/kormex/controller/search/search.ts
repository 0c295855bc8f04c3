import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

type Input = [input: object | string];
type ClassicFilterEntries = [company: unknown[], stops: unknown[], fares: unknown[], price: unknown[]];

/** Searches for trips, and helps to find places. */
export const search = members<Controller>()({
  initSearch: notThereYet<Input>('initSearch'),
  initAirportsForMixedSearch: notThereYet<Input>('initAirportsForMixedSearch'),
  search: notThereYet<Input>('search'),
  searchInbound: notThereYet<Input>('searchInbound'),
  classicSearch: notThereYet<Input>('classicSearch'),
  setFareList: notThereYet<[]>('setFareList'),
  setClassicSearchFilter: notThereYet<ClassicFilterEntries>('setClassicSearchFilter'),
  getCommonSearchFilter: notThereYet<[]>('getCommonSearchFilter'),
  setCommonSearchFilter:
    notThereYet<[...ClassicFilterEntries, isClassic: boolean, bound: number, selected: unknown[]]>(
      'setCommonSearchFilter',
    ),
  getCommonSearchCache: notThereYet<[]>('getCommonSearchCache'),
  setCommonSearchCache: notThereYet<[cache: object | null]>('setCommonSearchCache'),
  getClassicSearchCache: notThereYet<[]>('getClassicSearchCache'),
  setClassicSearchCache: notThereYet<[cache: object | null]>('setClassicSearchCache'),
  getAutocompleteFile:
    notThereYet<[input: { language: string | null; folder: string; fileLabel: string; firstChar: string }]>(
      'getAutocompleteFile',
    ),
});
