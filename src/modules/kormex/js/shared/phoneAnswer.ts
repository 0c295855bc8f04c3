import { readJson } from './shapes';

/**
 * Reads a response from the phone's native shell: either an object or a JSON string. Returns null if the string isn't
 * valid JSON, for example because it is an error message.
 */
export function readPhoneAnswer<T>(answer: unknown): T | null {
  return typeof answer === 'string' ? readJson(answer) : (answer as T);
}
