/** One of the things that a placeholder shows. */
export interface PlaceholderEntry {
  /** Class path of the template to show. */
  template?: string;
  /** Names texts of the page's contents. */
  contentId?: string;
  /** Module controller of the template: "common:" and the name of a common module, or the name of a page module. */
  module?: string;
  data?: object;
  args?: unknown[];
  css?: string[];
  /** Marks what is loaded after the page is shown; tells the box that stands in its place until then. */
  lazy?: { width?: number | string; height?: number | string; color?: string; innerHTML?: string };
}
