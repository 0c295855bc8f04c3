import { parseJson } from './shapes';

/**
 * Reads a response from the phone's native shell: either an object or a JSON string. Returns null if the string isn't
 * valid JSON, for example because it is an error message.
 */
export function parsePhoneResponse<T>(response: unknown): T | null {
  return typeof response === 'string' ? parseJson(response) : (response as T);
}
