import type { InstanceOf } from '#types/definitions';

export interface LoadedSubModules {
  /**
   * The public wrappers of the sub-modules, in the order of their definitions. An entry is undefined if that sub-module
   * failed to load.
   */
  subModules: (InstanceOf<'vanto.templates.IModuleCtrl'> | undefined)[];
  /** The number of sub-modules that failed to load. */
  errors: number;
  /** True if no sub-module was loaded because the parent isn't a valid module controller. */
  error?: boolean;
}
