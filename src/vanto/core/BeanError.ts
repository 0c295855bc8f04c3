/** One violation found by the validator. */
export interface BeanError {
  msgId: string;
  msgArgs: unknown[];
  /** The text with its parameters put in. */
  message?: string;
}
