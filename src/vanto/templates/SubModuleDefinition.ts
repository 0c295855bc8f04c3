/** Defines a sub-module: a module controller that belongs to a parent controller. */
export interface SubModuleDefinition {
  /**
   * The path under which the parent controller stores the sub-module, such as "search.hotels". The parent's data
   * contains the sub-module's data under the same path, unless the path starts with "_".
   */
  refpath: string;
  /** The index of the sub-module, if the path leads to a list. */
  arrayIndex?: number;
  classpath: string;
  constructorArgs?: unknown;
  initArgs?: object;
}
