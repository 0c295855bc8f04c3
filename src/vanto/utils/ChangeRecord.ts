/** Describes one change of the data model to a listener. */
export interface ChangeRecord {
  /** One of `VALUE_CHANGED`, `KEY_ADDED`, `KEY_REMOVED` and `SPLICE` of `vanto.utils.Json`. */
  change: number;
  dataHolder: object;
  /** The changed key. Undefined for a `SPLICE`, which inserts or removes list elements. */
  dataName?: string | number;
  newValue?: unknown;
  oldValue?: unknown;
  /** For a `SPLICE`, the index at which elements were removed or inserted. */
  index?: number;
  removed?: unknown[];
  added?: unknown[];
}
