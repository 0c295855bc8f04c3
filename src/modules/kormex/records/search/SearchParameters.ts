import type { TransportType } from './SearchInput';

export interface TripReason {
  code: string;
  name: string;
  /** Shown in place of the name. */
  value?: string | null;
  airLineCode?: string | null;
  useAddress?: boolean | null;
}

/** The values, other than switches, that a site gives its search. */
export interface SearchParameters {
  tripReasons?: TripReason[] | null;
  SITE_DEF_MIXED_SEARCH_OPT?: TransportType | null;
  /** "Hotel" where the search begins with hotels. */
  SITE_DEFAULT_BOOKING_PAGE?: string | null;
  SITE_RAIL_PROVIDER?: string | null;
  /** Default times of the outbound and the return: "0800". */
  SITE_AIR_OUT_DEF_TIME?: string | number | null;
  SITE_AIR_IN_DEF_TIME?: string | number | null;
  SITE_RAIL_DEFAULT_TIME?: string | number | null;
  SITE_RAIL_IN_DEF_TIME?: string | number | null;
  /** Spans, as a unit and a number: "H2" hours, "D1" days, "M11" months. */
  SITE_MIN_AVAIL_DATE_SPAN?: string | number | null;
  SITE_TRAIN_MIN_AVAIL?: string | number | null;
  SITE_TIME_WINDOW_DEFAULT?: string | number | null;
  /** Whole hours. */
  SITE_MINIMAL_TIME_WINDOW?: string | number | null;
  SITE_MAX_TIME_WINDOW_OSS?: string | number | null;
}
