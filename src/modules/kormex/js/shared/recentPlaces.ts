import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { isRecordList } from './shapes';

type Type = SearchType | null | undefined;

const most = 5;
const keys = { AIR: 'previousLocationsAir', RAIL: 'previousLocationsRail' };

/** Trains have places of their own; those of a mixed search are stations, too. */
const findKey = (type: Type): string => keys[type === 'AIR' ? 'AIR' : 'RAIL'];

/** The places that the traveller has chosen last, the newest first. */
export const readRecentPlaces = (type: Type): SearchPlace[] =>
  localStorage.getObject<SearchPlace[]>(findKey(type), isRecordList) ?? [];

/** A place that is kept already stays where it is. */
export function keepRecentPlace(type: Type, place: SearchPlace): void {
  const kept = readRecentPlaces(type);
  const isKnown = kept.some(({ locationCode }) => locationCode === place.locationCode);
  localStorage.setObject(findKey(type), (isKnown ? kept : [place, ...kept]).slice(0, most));
}

export function forgetRecentPlaces(): void {
  for (const key of Object.values(keys)) localStorage.removeObject(key);
}
