/** The resources that have to be loaded for a page, or for contents that are added after the page is shown. */
export interface PageDependencies {
  templates: string[];
  classes: string[];
  /**
   * `page` contains the names of the page's own modules. `common` contains the names of modules that other pages can
   * use, too.
   */
  modules: { page: string[]; common: string[] };
  css: string[];
}
