/**
 * The functions in this file check values whose types aren't guaranteed: responses of the booking site, and stored
 * data.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Whether the value is a string that isn't empty. */
export const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

export const isListOf = (value: unknown, fits: (entry: unknown) => boolean): boolean =>
  Array.isArray(value) && value.every(fits);

export const isRecordList = (value: unknown): boolean => isListOf(value, isRecord);

/** Parses a JSON string. Returns null if the string is invalid, or if `fits` rejects the value. */
export function readJson<T>(text: string | null, fits?: (value: unknown) => boolean): T | null {
  try {
    const value = JSON.parse(text ?? 'null');
    return !fits || fits(value) ? value : null;
  } catch {
    return null;
  }
}
