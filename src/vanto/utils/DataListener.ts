import type { ChangeRecord } from './ChangeRecord';

/** A listener for changes of the data model. To remove it, pass the same record to `Json.removeListener`. */
export interface DataListener {
  // biome-ignore lint/suspicious/noExplicitAny: the second argument is the value of `args`, which can have any type
  fn: (change: ChangeRecord, args: any) => void;
  scope?: object | null;
  args?: unknown;
}
