import type { Company } from '#kormex/records/search/Company';

/** Codes that belong to nobody else. */
const ownCodes = 'DB SJ ES GB KP LT ML NR NS OR RE SB SE SV SW SX TB TH SLT GTT VT YB 2R AX'.split(' ');

/** Codes that a rail or bus company shares with an airline, and which of the two names decides. */
const sharedCodes: Record<string, { rail: string } | { air: string } | undefined> = {
  SN: { rail: 'sncf' },
  BY: { rail: 'bus4you' },
  IB: { air: 'iberia' },
  ME: { air: 'middle east airlines' },
  BT: { air: 'air baltic' },
  TK: { air: 'turkish airlines' },
  BL: { air: 'jetstar asia' },
};

/** Whether a carrier of a search with trains in it runs trains or buses. */
export function isRailProvider({ code, name }: Company): boolean {
  if (ownCodes.includes(code)) return true;
  const names = sharedCodes[code];
  if (!names || !name) return false;
  return 'rail' in names ? names.rail === name.toLowerCase() : names.air !== name.toLowerCase();
}
