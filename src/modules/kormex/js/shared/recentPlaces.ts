import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { isRecordList } from './shapes';

type Type = SearchType | null | undefined;

const most = 5;
const keys = { AIR: 'previousLocationsAir', RAIL: 'previousLocationsRail' };

/**
 * Returns the storage key for the recently selected places. Flight searches have their own list, and all other searches
 * share one.
 */
const findKey = (type: Type): string => keys[type === 'AIR' ? 'AIR' : 'RAIL'];

/** Returns the places that the traveller selected recently. The place that was added last comes first. */
export const readRecentPlaces = (type: Type): SearchPlace[] =>
  localStorage.getObject<SearchPlace[]>(findKey(type), isRecordList) ?? [];

/** Adds a place to the front of the recent places. If the list already contains the place, its order doesn't change. */
export function keepRecentPlace(type: Type, place: SearchPlace): void {
  const kept = readRecentPlaces(type);
  const isKnown = kept.some(({ locationCode }) => locationCode === place.locationCode);
  localStorage.setObject(findKey(type), (isKnown ? kept : [place, ...kept]).slice(0, most));
}

export function forgetRecentPlaces(): void {
  for (const key of Object.values(keys)) localStorage.removeObject(key);
}
