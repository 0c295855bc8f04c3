/** The site's settings for the embedding host; all spans of time are minutes. */
export interface HostParameters {
  SITE_CAL_SRCH_BEFORE_EVT?: number;
  SITE_CAL_SRCH_AFTER_EVT?: number;
  SITE_CAL_AIR_CHECKIN_DUR: number;
  SITE_CAL_AIR_CHECKIN_EVT: boolean;
  SITE_CAL_AIR_FLIGHT_EVT: boolean;
  SITE_CAL_TRN_CHECKIN_DUR: number;
  SITE_CAL_TRN_CHECKIN_EVT: boolean;
  SITE_CAL_TRN_TRAIN_EVT: boolean;
  SITE_CAL_HTL_EVT: boolean;
  SITE_CAL_CAR_EVT: boolean;
  SITE_CAL_TCONCIERGE_LINK: boolean;
  SITE_CAL_TRIP_SHR: boolean;
  SITE_MOB_BING_MAPS_KEY: string;
  SITE_CAL_DEBUG?: boolean;
}

/** What the booking site sends for the embedding host. */
export interface HostSettings {
  siteParameters: HostParameters;
  /** Texts under keys such as "months_m1". */
  localization: Record<string, string>;
}

/** The settings as the host gets them. */
export interface HostConfig {
  search: { timeBeforeEvent: number; timeAfterEvent: number };
  air: { checkinDuration: number; checkinEvent: boolean; flightEvent: boolean };
  train: { checkinDuration: number; checkinEvent: boolean; railEvent: boolean };
  hotel: { event: boolean };
  car: { event: boolean };
  trip: { showTripConcierge: boolean; share: boolean };
  bing: { key: string };
  debug?: boolean;
}

/** The texts as the host gets them: one level for each part of a key. */
export interface HostTexts {
  [part: string]: string | HostTexts;
}
