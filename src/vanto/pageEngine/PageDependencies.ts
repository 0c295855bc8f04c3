/** What must be loaded before a page, or the lazy part of it, can be shown. */
export interface PageDependencies {
  templates: string[];
  classes: string[];
  /** Names of the modules. */
  modules: { page: string[]; common: string[] };
  css: string[];
}
