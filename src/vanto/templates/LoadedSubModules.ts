import type { InstanceOf } from '#types/definitions';

export interface LoadedSubModules {
  /** Public wrappers in the order of the definitions; nothing in place of one that failed. */
  subModules: (InstanceOf<'vanto.templates.IModuleCtrl'> | undefined)[];
  /** How many failed. */
  errors: number;
  /** True when no module could be loaded for the given parent. */
  error?: boolean;
}
