/** Returns a pseudo-random number from 0 up to but not including 1. The number depends only on `seedParts`. */
export function getPseudoRandomNumber(...seedParts: (string | number)[]): number {
  let hash = 0x811c9dc5;
  for (const character of seedParts.join(' ')) hash = Math.imul(hash ^ character.charCodeAt(0), 0x01000193);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

/**
 * Returns a function that picks a pseudo-random number between two limits. For the same `seedParts`, `purpose` and
 * limits, the number is always the same.
 */
export const createNumberPicker =
  (...seedParts: string[]) =>
  (purpose: string, from: number, to: number): number =>
    from + (to - from) * getPseudoRandomNumber(...seedParts, purpose);
