import type { CodeAndName } from '../CodeAndName';

export interface StationLookupRequest {
  term: string;
  lang: string;
  site: string;
  railProviderList: string[];
  product: 'RAIL';
}

export interface FoundStation {
  /** The station. Its `name` has the markers "<@" and "@>" around the part that matches the search term. */
  location: CodeAndName;
  alias: string | null;
  city: string;
  state: string | null;
  country: CodeAndName;
  iata: string | null;
}

/** The stations that match a search term. */
export interface StationLookup {
  content?: { locationList?: FoundStation[] | null } | null;
}
