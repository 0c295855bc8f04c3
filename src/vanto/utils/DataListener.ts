import type { ChangeRecord } from './ChangeRecord';

/** A listener of the data model, known by the record itself. */
export interface DataListener {
  // biome-ignore lint/suspicious/noExplicitAny: the second argument is what the listener's `args` hold
  fn: (change: ChangeRecord, args: any) => void;
  scope?: object | null;
  args?: unknown;
}
