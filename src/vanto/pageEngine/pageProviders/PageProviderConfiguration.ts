export interface PageProviderConfiguration {
  /** The path of the file that contains the site configuration. */
  siteConfigLocation: string;
  /** The start of the path of each page's file. The page id and ".json" are appended to it. */
  pageBaseLocation?: string;
  homePageId: string;
  /** Whether the file of a page is downloaded only once. True by default. */
  cache?: boolean;
}
