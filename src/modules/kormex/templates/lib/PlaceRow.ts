import type { SearchType } from '#kormex/records/search/SearchInput';

/** A place as the traveller sees it in a list. */
export interface PlaceRow<Place> {
  /** What the page gets when the row is tapped. */
  place: Place;
  icon?: SearchType | 'city' | null;
  name: string;
  /** Airport or station where it has a name of its own, and the country. */
  detail: string;
}

interface Described {
  cityName: string;
  countryCode?: string | null;
  countryName?: string | null;
}

/** The second line of a row. */
export function describePlace(place: Described, name?: string | null, code?: string | null): string {
  const { cityName, countryName, countryCode } = place;
  const ownName = name && name !== cityName && name + (code ? ` (${code})` : '');
  // Some places have a number for their country, which says nothing
  const country = countryName || countryCode?.replace(/^\d.*/, '');
  return [ownName, country].filter(Boolean).join(', ');
}
