/** Tests for values from outside, whose types promise nothing: answers of the booking site, and what was stored. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** An empty one is none. */
export const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

export const isListOf = (value: unknown, fits: (entry: unknown) => boolean): boolean =>
  Array.isArray(value) && value.every(fits);

export const isRecordList = (value: unknown): boolean => isListOf(value, isRecord);

/** What a JSON text holds; null when it can't be read, or when the value does not fit. */
export function readJson<T>(text: string | null, fits?: (value: unknown) => boolean): T | null {
  try {
    const value = JSON.parse(text ?? 'null');
    return !fits || fits(value) ? value : null;
  } catch {
    return null;
  }
}
