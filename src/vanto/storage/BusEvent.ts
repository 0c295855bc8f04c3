import type { EventObject } from '#types/definitions';

/** The event that informs all storage objects of the page about a change in the browser's storage. */
export interface BusEvent extends EventObject {
  /** The name of the browser's storage, such as "localStorage". */
  location: string;
  namespace?: string;
  /** Null if the whole storage was cleared. */
  key: string | null;
  newValue: unknown;
  oldValue: unknown;
  url: string;
}
