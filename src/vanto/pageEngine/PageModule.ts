/** Describes a module controller that belongs to a page. */
export interface PageModule {
  classpath: string;
  initArgs?: object;
  /**
   * Keeps data of the module in sync with data of the site. Each key is a path in the module's data, and its value is
   * the corresponding path in the site's data, such as "appData:user.name".
   */
  bind?: Record<string, string>;
  /** The name by which placeholders refer to the module. It is set when the configuration is read. */
  refpath?: string;
}
