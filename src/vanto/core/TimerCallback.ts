import type { AnyFunction } from '#types/definitions';

/** A callback to be run by `vanto.core.Timer` after a delay. */
export interface TimerCallback {
  fn: AnyFunction;
  scope: object;
  /** The delay in milliseconds. If missing or not greater than 0, it counts as 1. */
  delay?: number;
  /** The only argument passed to `fn`. */
  args?: unknown;
  /** Called with the exception if `fn` throws one. */
  onerror?: AnyFunction | null;
  onerrorScope?: object | null;
}
