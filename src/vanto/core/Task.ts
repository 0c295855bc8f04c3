import type { AnyFunction } from '#types/definitions';

/** One step of a `vanto.core.Sequencer`. */
export interface Task {
  name: string;
  /** Called on `scope` with the task and its `args`. */
  fn: AnyFunction;
  scope: object;
  args?: unknown;
  /** Whether the task reports its end itself, with `notifyTaskEnd`. */
  asynchronous?: boolean;
  /** Place in the sequence, set when the task runs. */
  id?: number;
  taskMgr?: object;
}
