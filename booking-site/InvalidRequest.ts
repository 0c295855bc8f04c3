import * as v from 'valibot';
import { Refusal } from './Refusal';

/**
 * Thrown for a request that a correct application never sends. The reason is printed, so it must never contain what the
 * traveller has entered.
 */
export class InvalidRequest extends Refusal {
  constructor(reason: string) {
    super(400);
    this.message = reason;
  }
}

export function assertValid(isValid: unknown, reason: string): asserts isValid {
  if (!isValid) throw new InvalidRequest(reason);
}

/**
 * Describes a validation error without quoting the invalid value, which may be a password. The library's own messages
 * quote it.
 */
function describe(issue: v.BaseIssue<unknown>): string {
  const field = v.getDotPath(issue) ?? 'the input';
  if (issue.expected === 'never') return `${field} is not allowed`;
  if (issue.input === undefined) return `${field} is missing`;
  if (issue.type === 'custom') return `${field} is invalid`;
  return `${field} must be ${issue.kind === 'schema' ? issue.expected : `${issue.type} ${issue.expected ?? ''}`.trim()}`;
}

export function parseWithSchema<Output>(schema: v.GenericSchema<unknown, Output>, value: unknown): Output {
  const result = v.safeParse(schema, value);
  if (!result.success) throw new InvalidRequest(result.issues.map(describe).join('; '));
  return result.output;
}
