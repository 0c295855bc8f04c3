import type { InstanceOf } from '#types/definitions';

/** What the creator of a module controller receives; without the controllers when it failed. */
export interface CreatedModule {
  error: boolean;
  /** The controller itself, for its creator only. */
  moduleCtrlPrivate?: InstanceOf<'vanto.templates.ModuleCtrl'>;
  /** Its public wrapper, for everybody else. */
  moduleCtrl?: InstanceOf<'vanto.templates.IModuleCtrl'>;
}
