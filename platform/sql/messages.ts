import type { SqlError } from '#types/phone';

export type Row = Record<string, unknown>;

/** What the page asks of the worker, one thing at a time. */
export type Request =
  | { action: 'begin'; database: string }
  | { action: 'run'; text: string; values: unknown[] }
  | { action: 'commit' }
  | { action: 'rollback' };

export interface Reply {
  rows?: Row[];
  error?: SqlError;
}
