/** What a page is asked for by; completed with what the page itself says once it is shown. */
export interface PageRequest {
  pageId?: string | null;
  /** The page's address, as the navigation manager knows it. */
  url?: string | null;
  title?: string;
  /** Whether the page takes the place of the present one in the browser's history. */
  replace?: boolean;
  /** Kept with the entry of the browser's history. */
  data?: object;
  /** Whether the page is loaded again when it is the one shown. */
  forceReload?: boolean;
}
