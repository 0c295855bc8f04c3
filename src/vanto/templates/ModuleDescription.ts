/** What a module controller is created from. */
export interface ModuleDescription {
  classpath: string;
  /** Whether the controller goes with the template that asked for it. */
  autoDispose?: boolean;
  constructorArgs?: unknown;
  initArgs?: object;
}
