import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { isRecordList } from './shapes';

type Type = SearchType | null | undefined;

const maxPlaces = 5;
const keys = { AIR: 'previousLocationsAir', RAIL: 'previousLocationsRail' };

/**
 * Returns the storage key for the recently selected places. Flight searches have their own list, and all other searches
 * share one.
 */
const getStorageKey = (type: Type): string => keys[type === 'AIR' ? 'AIR' : 'RAIL'];

/** Returns the places that the traveller selected recently. The place that was added last comes first. */
export const readRecentPlaces = (type: Type): SearchPlace[] =>
  localStorage.getObject<SearchPlace[]>(getStorageKey(type), isRecordList) ?? [];

/** Adds a place to the front of the recent places. If the list already contains the place, its order doesn't change. */
export function addRecentPlace(type: Type, place: SearchPlace): void {
  const recentPlaces = readRecentPlaces(type);
  const isKnown = recentPlaces.some(({ locationCode }) => locationCode === place.locationCode);
  localStorage.setObject(getStorageKey(type), (isKnown ? recentPlaces : [place, ...recentPlaces]).slice(0, maxPlaces));
}

export function clearRecentPlaces(): void {
  for (const key of Object.values(keys)) localStorage.removeObject(key);
}
