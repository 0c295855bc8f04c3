import type { PageRequest } from './PageRequest';
import type { SharedData } from './SiteConfiguration';

/** The data of the site and of its visible page. Layout templates can access it as `data.storage`. */
export interface SiteData {
  appData: SharedData;
  /** The data of the visible page. */
  pageData: object;
  /** The request for the visible page. */
  pageInfo?: PageRequest;
}
