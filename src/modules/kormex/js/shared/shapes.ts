/**
 * The functions in this file check values whose types aren't guaranteed: responses of the booking site, and stored
 * data.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Returns the entries of a list that are records. Skips the others, so that an invalid entry doesn't prevent a page
 * such as the booking confirmation from being shown.
 */
export const listRecords = <Entry extends object>(entries?: Entry[] | Entry | null): Entry[] =>
  [entries ?? []].flat().filter(isRecord) as Entry[];

/** Whether the value is a string that isn't empty. */
export const isNonEmptyString = (value: unknown): value is string => typeof value === 'string' && value !== '';

export const isListOf = (value: unknown, isValid: (entry: unknown) => boolean): boolean =>
  Array.isArray(value) && value.every(isValid);

export const isRecordList = (value: unknown): boolean => isListOf(value, isRecord);

/** Parses a JSON string. Returns null if the string is invalid, or if `isValid` rejects the value. */
export function parseJson<T>(text: string | null, isValid?: (value: unknown) => boolean): T | null {
  try {
    const value = JSON.parse(text ?? 'null');
    return !isValid || isValid(value) ? value : null;
  } catch {
    return null;
  }
}
