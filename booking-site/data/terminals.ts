/** The terminals by airport and airline. "other" is the terminal of all airlines that aren't listed. */
const terminals: Record<string, Record<string, string>> = {
  CDG: { AF: '2F', BA: '2B', DL: '2E', KL: '2F', LH: '2B', U2: '2D', other: '1' },
  CPH: { other: '3' },
  DUB: { FR: '1', other: '2' },
  EWR: { UA: 'C', other: 'B' },
  FRA: { BA: '2', AF: '2', KL: '2', other: '1' },
  JFK: { AA: '8', AF: '1', BA: '8', other: '4' },
  LGW: { U2: 'N', other: 'S' },
  LHR: { AA: '3', AF: '4', AY: '3', BA: '5', DL: '3', IB: '5', KL: '4', other: '2' },
  MAD: { IB: '4', BA: '4S', other: '2' },
  MUC: { LH: '2', other: '1' },
  NCE: { AF: '2', U2: '2', other: '1' },
  ORD: { AA: '3', UA: '1', other: '5' },
  PRG: { BA: '1', EI: '1', other: '2' },
  SIN: { other: '3' },
};

/**
 * A listed airline takes precedence over "other": at LHR, BA gives "5", while LH, which has no
 * entry there, gives "2". For an airport that isn't in the table, such as AMS, both lookups yield
 * undefined and the result is null.
 */
export const findTerminal = (airport: string, airline: string): string | null =>
  terminals[airport]?.[airline] ?? terminals[airport]?.other ?? null;
