import type { TransportType } from './SearchInput';

export interface TripReason {
  code: string;
  name: string;
  /** If present, this text is shown instead of `name`. */
  value?: string | null;
  airLineCode?: string | null;
  useAddress?: boolean | null;
}

/** The settings of the booking site for searches, except for those that are on or off. */
export interface SearchParameters {
  tripReasons?: TripReason[] | null;
  SITE_DEF_MIXED_SEARCH_OPT?: TransportType | null;
  /** "Hotel" if the search form opens with the hotel search. */
  SITE_DEFAULT_BOOKING_PAGE?: string | null;
  SITE_RAIL_PROVIDER?: string | null;
  /** This setting and the next three are the default times of day for the outbound and the return, such as "0800". */
  SITE_AIR_OUT_DEF_TIME?: string | number | null;
  SITE_AIR_IN_DEF_TIME?: string | number | null;
  SITE_RAIL_DEFAULT_TIME?: string | number | null;
  SITE_RAIL_IN_DEF_TIME?: string | number | null;
  /** This setting and the next two are time spans, such as "H2" for 2 hours, "D1" for 1 day or "M11" for 11 months. */
  SITE_MIN_AVAIL_DATE_SPAN?: string | number | null;
  SITE_TRAIN_MIN_AVAIL?: string | number | null;
  SITE_TIME_WINDOW_DEFAULT?: string | number | null;
  /**
   * This setting and the next one are the smallest and the largest time window that the traveller can select, in whole
   * hours.
   */
  SITE_MINIMAL_TIME_WINDOW?: string | number | null;
  SITE_MAX_TIME_WINDOW_OSS?: string | number | null;
}
