import type { SearchParameters } from './search/SearchParameters';
import type { siteSwitches } from './siteSwitches';

type Switches = Partial<Record<(typeof siteSwitches)[number], boolean>>;

/** The switches and values of the traveller's site. */
export interface SiteParameters extends SearchParameters, Switches {
  privacyStatementInfo?: PrivacyStatementInfo | null;
  contact?: Contact | null;
  /** After so many minutes without a request the session ends. */
  SITE_INACTIVITY_TIMEOUT?: number;
  /** The first day of the week, from 0, a Sunday, to 6. */
  SITE_FIRST_DAY_OF_WEEK?: string | number | null;
  /** "http" or "https". */
  SITE_SSL_SUPPORT?: string | null;
  /** Whether packages are sold; only true says so, never a text. */
  SITE_MOB_FDISPLAY_PSBOOK?: unknown;
  SITE_MOB_BING_MAPS_KEY?: string | null;
  SITE_MAIL_FROM?: string | null;
  /** The text "TRUE" where travellers check in by the phone. */
  SITE_MOB_CHECKIN_ENABLE?: unknown;
  /** The reservation system that sells the flights. */
  SITE_GDS_USED?: string | null;
  SITE_MAX_HOTEL_IN_SB?: string | number | null;

  /** Whether a trip is charged to a project: "ACTIVITY" for one with activities, "NO_ACTIVITY", or anything else. */
  SITE_ENABLE_PROJECT_CODE?: string | null;
  /** "Y" where a trip without a hotel needs a reason. */
  SITE_JUSTIFY_NOHOTEL?: string | null;
  /** "YES" where the trip's reason can or must be described. */
  SITE_DISPLAY_TRPREAS?: string | null;
  SITE_MANDATORY_TRPREAS?: string | null;

  /** Times for the calendar of an embedding host, in minutes. */
  SITE_CAL_SRCH_BEFORE_EVT?: string | number | null;
  SITE_CAL_SRCH_AFTER_EVT?: string | number | null;
  SITE_CAL_AIR_CHECKIN_DUR?: string | number | null;
  SITE_CAL_TRN_CHECKIN_DUR?: string | number | null;
}

export interface PrivacyStatementInfo {
  /** Title of the page and its entry in the menu. */
  LANG_PRIVACY_STAT: string;
  PRIVACY_STATEMENT_TITLE?: string | null;
  PRIVACY_STATEMENT_TEXT?: string | null;
  PRIVACY_STATEMENT_URL?: string | null;
}

/** The site's travel agency. */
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
