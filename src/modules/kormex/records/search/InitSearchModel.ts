import type { LocationBean } from '../LocationBean';
import type { TransportType } from './SearchInput';

/**
 * The places that match the text entered for the departure (fields that begin with "b") and for the arrival ("e"). An
 * empty list means that no place matches.
 */
export interface LocationDecodingList {
  bLocationList?: LocationBean[] | null;
  eLocationList?: LocationBean[] | null;
  bRailLocationList?: LocationBean[] | null;
  eRailLocationList?: LocationBean[] | null;
}

/**
 * The response to the first request of a search, which finds the places that the traveller has entered. Another request
 * then loads the offers.
 */
export interface InitSearchModel extends LocationDecodingList {
  searchType: TransportType;
  /**
   * If this is set to anything but "_DEF_", the traveller selects the outbound and the return separately, provided that
   * the settings of the booking site allow it.
   */
  rule_id?: string | null;
}
