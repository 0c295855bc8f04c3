/**
 * Tests for absent values, with null counting as undefined.
 */
export const isUndefined = (value: unknown): boolean => value === undefined || value === null;

/**
 * Numbers and plain objects are never empty: 0 and {} give false.
 */
export const isEmpty = (value: unknown): boolean =>
  isUndefined(value) || ((typeof value === 'string' || Array.isArray(value)) && value.length === 0);

export const isBlank = (value: unknown): boolean => isUndefined(value) || String(value).trim() === '';
