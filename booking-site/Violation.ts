import * as v from 'valibot';
import { Refusal } from './Refusal';

/** A request that no sound application sends. Its reason is printed, and so never holds what the request held. */
export class Violation extends Refusal {
  constructor(reason: string) {
    super(400);
    this.message = reason;
  }
}

export function demand(isMet: unknown, reason: string): asserts isMet {
  if (!isMet) throw new Violation(reason);
}

/** The library's own messages quote the value, which may be a password. */
function describe(issue: v.BaseIssue<unknown>): string {
  const field = v.getDotPath(issue) ?? 'the input';
  if (issue.expected === 'never') return `${field} is not taken`;
  if (issue.input === undefined) return `${field} is missing`;
  if (issue.type === 'custom') return `${field} has the wrong shape`;
  return `${field} must be ${issue.kind === 'schema' ? issue.expected : `${issue.type} ${issue.expected ?? ''}`.trim()}`;
}

export function readBySchema<Output>(schema: v.GenericSchema<unknown, Output>, value: unknown): Output {
  const result = v.safeParse(schema, value);
  if (!result.success) throw new Violation(result.issues.map(describe).join('; '));
  return result.output;
}
