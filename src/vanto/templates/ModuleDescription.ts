/** Describes a module controller that is to be created. */
export interface ModuleDescription {
  classpath: string;
  /** Whether the controller is disposed of together with the template that requested it. */
  autoDispose?: boolean;
  constructorArgs?: unknown;
  initArgs?: object;
}
