import type { Company } from '#kormex/records/search/Company';

/** The codes that always count as those of rail and bus companies, although some airlines have the same codes. */
const railCodes = 'DB SJ ES GB KP LT ML NR NS OR RE SB SE SV SW SX TB TH SLT GTT VT YB 2R AX'.split(' ');

/**
 * The codes that count as those of a rail or bus company only if the company's name fits. For each code, the table has
 * the name of the rail or bus company, or of the airline that shares the code.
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
