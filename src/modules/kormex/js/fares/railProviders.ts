import type { Company } from '#kormex/records/search/Company';

/** Codes that always mean a rail or bus company, although some airlines use the same codes. */
const railCodes = 'DB SJ ES GB KP LT ML NR NS OR RE SB SE SV SW SX TB TH SLT GTT VT YB 2R AX'.split(' ');

/**
 * Codes that an airline shares with a rail or bus company, so the company's name decides. `rail` is the name of the
 * rail or bus company, and `air` is the name of the airline.
 */
const sharedCodes: Record<string, { rail: string } | { air: string } | undefined> = {
  SN: { rail: 'sncf' },
  BY: { rail: 'bus4you' },
  IB: { air: 'iberia' },
  ME: { air: 'middle east airlines' },
  BT: { air: 'air baltic' },
  TK: { air: 'turkish airlines' },
  BL: { air: 'jetstar asia' },
};

/** Whether a carrier runs trains or buses. Used for the results of searches that include trains. */
export function isRailProvider({ code, name }: Company): boolean {
  if (railCodes.includes(code)) return true;
  const names = sharedCodes[code];
  if (!names || !name) return false;
  return 'rail' in names ? names.rail === name.toLowerCase() : names.air !== name.toLowerCase();
}
