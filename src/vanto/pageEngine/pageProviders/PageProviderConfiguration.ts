export interface PageProviderConfiguration {
  /** Path of the file with the site configuration. */
  siteConfigLocation: string;
  /** What stands before a page's id and ".json" in the path of its file. */
  pageBaseLocation?: string;
  homePageId: string;
  /** Whether a page's file is downloaded only once; true unless it is set. */
  cache?: boolean;
}
