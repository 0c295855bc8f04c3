/** An error found by `vanto.core.JsonValidator`. */
export interface BeanError {
  msgId: string;
  msgArgs: unknown[];
  /** The message text with its parameters filled in. */
  message?: string;
}
