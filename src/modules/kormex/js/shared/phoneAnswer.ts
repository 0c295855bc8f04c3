import { readJson } from './shapes';

/** A bridge answers with a record or its JSON text; a failure comes as plain text and gives nothing. */
export function readPhoneAnswer<T>(answer: unknown): T | null {
  return typeof answer === 'string' ? readJson(answer) : (answer as T);
}
