/** A module controller of a page. */
export interface PageModule {
  classpath: string;
  initArgs?: object;
  /** Paths in the module's data, each with the path in the site's data that is held equal: "appData:user.name". */
  bind?: Record<string, string>;
  /** The name by which placeholders refer to the module; written by the configuration readers. */
  refpath?: string;
}
