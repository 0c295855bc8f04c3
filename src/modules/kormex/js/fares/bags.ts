/**
 * Whether the flights of a bound (one direction of a trip) include bags: 1 if all evaluated flights do, 2 if at least
 * one of them doesn't, and null if no flight could be evaluated.
 */
export type BagFlag = 1 | 2 | null;

/**
 * Returns whether consecutive flights include bags. An allowance of "0" means no bag. If the allowance of a flight is
 * unknown, that flight and all flights after it are ignored.
 */
export function readBagFlag(allowances: (string | null | undefined)[]): BagFlag {
  const firstUnknownIndex = allowances.findIndex((allowance) => !allowance);
  const knownAllowances = firstUnknownIndex < 0 ? allowances : allowances.slice(0, firstUnknownIndex);
  if (knownAllowances.length === 0) return null;
  return knownAllowances.includes('0') ? 2 : 1;
}
