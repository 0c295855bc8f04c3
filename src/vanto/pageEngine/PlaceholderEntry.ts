/** An item that is shown in a placeholder of a page: a template, or texts from the page definition. */
export interface PlaceholderEntry {
  /** The class path of the template to show. */
  template?: string;
  /**
   * The key of texts in the page's `placeholderContents`. If there is a template, the texts are passed to it.
   * Otherwise, they are shown directly.
   */
  contentId?: string;
  /**
   * The template's module controller: the name of a module of the page, or "common:" and the name of a module that all
   * pages can use.
   */
  module?: string;
  data?: object;
  args?: unknown[];
  css?: string[];
  /**
   * If set, this item is only loaded after the page is shown. Until the item is loaded, a box with these properties is
   * shown in its place.
   */
  lazy?: { width?: number | string; height?: number | string; color?: string; innerHTML?: string };
}
