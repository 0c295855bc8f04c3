import type { EventObject, InstanceOf } from '#types/definitions';

/**
 * The event that a module controller raises before it is disposed of. `reloadingObject` is set if the controller will
 * be replaced by a new instance.
 */
export interface DisposeEvent extends EventObject {
  reloadingObject?: InstanceOf<'vanto.templates.ObjectLoading'> | null;
}
