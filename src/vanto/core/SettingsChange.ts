import type { CallbackRecord, EventObject } from '#types/definitions';

/**
 * The event that makes listeners apply changed settings. A listener with settings to apply adds 1 to `asyncCalls`, and
 * calls `callback` when it has finished.
 */
export interface SettingsChange extends EventObject {
  name: 'changingEnvironment';
  /** The names of the changed top-level settings. Null if all settings are reset. */
  changedProperties: string[] | null;
  asyncCalls: number;
  callback: CallbackRecord | null;
}
