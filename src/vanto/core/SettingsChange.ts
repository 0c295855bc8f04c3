import type { CallbackRecord, EventObject } from '#types/definitions';

/** The event by which changed settings are applied; a listener with work to do adds one to `asyncCalls` and calls back. */
export interface SettingsChange extends EventObject {
  name: 'changingEnvironment';
  /** The changed top-level settings; null when all are replaced. */
  changedProperties: string[] | null;
  asyncCalls: number;
  callback: CallbackRecord | null;
}
