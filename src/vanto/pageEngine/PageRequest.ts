/**
 * A request for a page, by its id or URL. When the page is shown, the id, URL and title are replaced by those of its
 * definition.
 */
export interface PageRequest {
  pageId?: string | null;
  /** The URL of the page. If the site's `navigation` is "hash", this is only the hash of the browser's URL. */
  url?: string | null;
  title?: string;
  /** Whether the page replaces the current entry of the browser's history instead of adding one. */
  replace?: boolean;
  /** Data that is stored in the entry of the browser's history. */
  data?: object;
  /** Whether the page is loaded again if it is already visible. */
  forceReload?: boolean;
}
