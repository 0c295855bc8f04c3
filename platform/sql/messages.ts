import type { SqlError } from '#types/phone';

export type Row = Record<string, unknown>;

/** A request from the page to the worker. The page sends the next one only after it has received the reply. */
export type Request =
  | { action: 'begin'; database: string }
  | { action: 'run'; text: string; values: unknown[] }
  | { action: 'commit' }
  | { action: 'rollback' };

export interface Reply {
  rows?: Row[];
  error?: SqlError;
}
