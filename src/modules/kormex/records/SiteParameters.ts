import type { SearchParameters } from './search/SearchParameters';
import type { siteSwitches } from './siteSwitches';

type Switches = Partial<Record<(typeof siteSwitches)[number], boolean>>;

/** The settings of the traveller's booking site. */
export interface SiteParameters extends SearchParameters, Switches {
  privacyStatementInfo?: PrivacyStatementInfo | null;
  contact?: Contact | null;
  /** The number of minutes without a request after which the session ends. */
  SITE_INACTIVITY_TIMEOUT?: number;
  /** The first day of the week, from 0 for Sunday to 6 for Saturday. */
  SITE_FIRST_DAY_OF_WEEK?: string | number | null;
  /** The protocol for requests to the site: "http" or "https". */
  SITE_SSL_SUPPORT?: string | null;
  /**
   * Whether the site sells packages. Only the boolean `true` counts as yes, and not the string "true". If the setting
   * is missing, packages are offered only inside a mail client.
   */
  SITE_MOB_FDISPLAY_PSBOOK?: unknown;
  SITE_MOB_BING_MAPS_KEY?: string | null;
  SITE_MAIL_FROM?: string | null;
  /** The string "TRUE" if travellers can check in on the phone. */
  SITE_MOB_CHECKIN_ENABLE?: unknown;
  /** The reservation system that sells the flights. */
  SITE_GDS_USED?: string | null;
  SITE_MAX_HOTEL_IN_SB?: string | number | null;

  /**
   * Whether a trip is charged to a project. "ACTIVITY" stands for a project with activities, and "NO_ACTIVITY" for one
   * without. With any other value, the trip isn't charged to a project.
   */
  SITE_ENABLE_PROJECT_CODE?: string | null;
  /** "Y" if a trip without a hotel needs a reason. */
  SITE_JUSTIFY_NOHOTEL?: string | null;
  /**
   * "YES" or "TRUE" if the traveller can describe the trip reason. `SITE_MANDATORY_TRPREAS` is "YES" if the description
   * is mandatory.
   */
  SITE_DISPLAY_TRPREAS?: string | null;
  SITE_MANDATORY_TRPREAS?: string | null;

  /** Durations in minutes for the calendar of the mail client that embeds the application. */
  SITE_CAL_SRCH_BEFORE_EVT?: string | number | null;
  SITE_CAL_SRCH_AFTER_EVT?: string | number | null;
  SITE_CAL_AIR_CHECKIN_DUR?: string | number | null;
  SITE_CAL_TRN_CHECKIN_DUR?: string | number | null;
}

export interface PrivacyStatementInfo {
  /** The title of the privacy page, which is also the label of its menu entry. */
  LANG_PRIVACY_STAT: string;
  PRIVACY_STATEMENT_TITLE?: string | null;
  PRIVACY_STATEMENT_TEXT?: string | null;
  PRIVACY_STATEMENT_URL?: string | null;
}

/** The contact details of the site's travel agency. */
export type Contact = Partial<
  Record<
    | 'person'
    | 'business_phone'
    | 'mobile_phone'
    | 'home_phone'
    | 'fax_phone'
    | 'email'
    | 'address1'
    | 'address2'
    | 'city'
    | 'state'
    | 'zipcode'
    | 'country',
    string | null
  >
>;
