/** What a listener of the data model is told about one change. */
export interface ChangeRecord {
  /** One of `VALUE_CHANGED`, `KEY_ADDED`, `KEY_REMOVED` and `SPLICE` of `vanto.utils.Json`. */
  change: number;
  dataHolder: object;
  /** The changed key; none for a splice. */
  dataName?: string | number;
  newValue?: unknown;
  oldValue?: unknown;
  /** The first index that a splice touched. */
  index?: number;
  removed?: unknown[];
  added?: unknown[];
}
