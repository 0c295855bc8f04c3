import type { EventObject } from '#types/definitions';

/** A change that one store tells all others. */
export interface BusEvent extends EventObject {
  /** Name of the browser's storage. */
  location: string;
  namespace?: string;
  /** Null when the whole storage was cleared. */
  key: string | null;
  newValue: unknown;
  oldValue: unknown;
  url: string;
}
