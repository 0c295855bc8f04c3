import type { EventObject, InstanceOf } from '#types/definitions';

/** What a module controller says before it goes; with a reloading object when another will take its place. */
export interface DisposeEvent extends EventObject {
  reloadingObject?: InstanceOf<'vanto.templates.ObjectLoading'> | null;
}
