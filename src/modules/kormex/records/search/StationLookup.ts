import type { CodeAndName } from '../CodeAndName';

export interface StationLookupRequest {
  term: string;
  lang: string;
  site: string;
  railProviderList: string[];
  product: 'RAIL';
}

export interface FoundStation {
  /** In the name, "<@" and "@>" enclose what matched. */
  location: CodeAndName;
  alias: string | null;
  city: string;
  state: string | null;
  country: CodeAndName;
  iata: string | null;
}

/** Unlike a model, `content` lies on the answer itself. */
export interface StationLookup {
  content?: { locationList?: FoundStation[] | null } | null;
}
