import type { LocationBean } from '../LocationBean';
import type { TransportType } from './SearchInput';

/** The site's candidates for the departure (b) and the arrival (e); an empty list says that nothing matched. */
export interface LocationDecodingList {
  bLocationList?: LocationBean[] | null;
  eLocationList?: LocationBean[] | null;
  bRailLocationList?: LocationBean[] | null;
  eRailLocationList?: LocationBean[] | null;
}

/** What the site makes of the places of a search. */
export interface InitSearchModel extends LocationDecodingList {
  searchType: TransportType;
  /** No rule or "_DEF_" asks for the combined list, any other rule for the single view. */
  rule_id?: string | null;
}
