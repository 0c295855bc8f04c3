import type { AnyFunction } from '#types/definitions';

/** What `vanto.core.Timer` calls after a delay. */
export interface TimerCallback {
  fn: AnyFunction;
  scope: object;
  /** Milliseconds; what is not above 0 counts as 1. */
  delay?: number;
  /** The one argument of `fn`. */
  args?: unknown;
  /** Receives what `fn` throws. */
  onerror?: AnyFunction | null;
  onerrorScope?: object | null;
}
