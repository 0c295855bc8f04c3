import type { InstanceOf } from '#types/definitions';

/**
 * The result of creating a module controller. If the creation failed, `error` is true and the other fields are missing.
 */
export interface CreatedModule {
  error: boolean;
  /** The controller itself, which only its creator may use. */
  moduleCtrlPrivate?: InstanceOf<'vanto.templates.ModuleCtrl'>;
  /** The public wrapper of the controller, for all other code. */
  moduleCtrl?: InstanceOf<'vanto.templates.IModuleCtrl'>;
}
