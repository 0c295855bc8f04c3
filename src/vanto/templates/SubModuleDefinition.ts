/** A module controller that another one owns. */
export interface SubModuleDefinition {
  /** Dotted path at which the owner, its wrapper and its data hold the module; with a leading "_" only the owner. */
  refpath: string;
  /** Position in the list that the path leads to. */
  arrayIndex?: number;
  classpath: string;
  constructorArgs?: unknown;
  initArgs?: object;
}
