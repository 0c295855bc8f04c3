/**
 * The booking site's settings for the host, which is the mail client that embeds the application. All durations are in
 * minutes.
 */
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

/** The booking site's response with the settings and texts for the host. */
export interface HostSettings {
  siteParameters: HostParameters;
  /** The texts by key, such as "months_m1". */
  localization: Record<string, string>;
}

/** The settings in the structure that the host expects. */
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

/**
 * The texts in the structure that the host expects, with one level for each part of a key: "months_m1" becomes the text
 * `m1` in the record `months`.
 */
export interface HostTexts {
  [part: string]: string | HostTexts;
}
