import type { AnyFunction } from '#types/definitions';

/** A task to be run by a `vanto.core.Sequencer`. */
export interface Task {
  name: string;
  /** The function to run. It is called on `scope` with the task and its `args`. */
  fn: AnyFunction;
  scope: object;
  args?: unknown;
  /** Whether the task calls `notifyTaskEnd` itself when it has finished. Otherwise, it ends when `fn` returns. */
  asynchronous?: boolean;
  /** The index of the task in the sequence, set when the task runs. */
  id?: number;
  taskMgr?: object;
}
