import type { SearchParameters } from './search/SearchParameters';

/** The switches and values of the traveller's site. */
export interface SiteParameters extends SearchParameters {
  privacyStatementInfo?: PrivacyStatementInfo;
  contact?: Contact;
  /** After so many minutes without a request the session ends. */
  SITE_INACTIVITY_TIMEOUT?: number;
  SITE_RAIL_PROVIDER?: string;
  /** Everything else, under "SITE_" and a name. */
  [name: string]: unknown;
}

export interface PrivacyStatementInfo {
  /** Title of the page and its entry in the menu. */
  LANG_PRIVACY_STAT: string;
  PRIVACY_STATEMENT_TITLE?: string;
  PRIVACY_STATEMENT_TEXT?: string;
  PRIVACY_STATEMENT_URL?: string;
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
