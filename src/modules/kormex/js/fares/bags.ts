/** 1: every flight carries bags, 2: one of them carries none. */
export type BagFlag = 1 | 2 | null;

/** Reads the allowances of a bound's flights: "0" is no bag; what follows a flight that is not known doesn't count. */
export function readBagFlag(allowances: (string | null | undefined)[]): BagFlag {
  const unknown = allowances.findIndex((allowance) => !allowance);
  const known = unknown < 0 ? allowances : allowances.slice(0, unknown);
  if (known.length === 0) return null;
  return known.includes('0') ? 2 : 1;
}
