import type { SearchType } from '#kormex/records/search/SearchInput';

/** A row in a list of places from which the traveller selects one. */
export interface PlaceRow<Place> {
  /** Passed to the page when the traveller taps the row. */
  place: Place;
  icon?: SearchType | 'city' | null;
  name: string;
  /** The second line of the row, such as "Orly (ORY), France". */
  detail: string;
}

interface CityAndCountry {
  cityName: string;
  countryCode?: string | null;
  countryName?: string | null;
}

/** Returns the text for the second line of a row, such as "Orly (ORY), France". */
export function formatPlaceDetail(place: CityAndCountry, name?: string | null, code?: string | null): string {
  const { cityName, countryName, countryCode } = place;
  const locationName = name && name !== cityName && name + (code ? ` (${code})` : '');
  // Leave out a country code that is a number, because it means nothing to the traveller.
  const country = countryName || countryCode?.replace(/^\d.*/, '');
  return [locationName, country].filter(Boolean).join(', ');
}
