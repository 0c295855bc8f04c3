import type { PageRequest } from './PageRequest';
import type { SharedData } from './SiteConfiguration';

/** What the layout templates find as `storage` in their data. */
export interface SiteData {
  appData: SharedData;
  /** The data of the page shown. */
  pageData: object;
  /** What the page shown was asked for by. */
  pageInfo?: PageRequest;
}
