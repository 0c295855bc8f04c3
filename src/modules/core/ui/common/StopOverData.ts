import type { LegStatus } from './LegStatus';

/** What a line of a flight or a train tells the block between its two ends. */
export interface StopOverData {
  /** Codes and terminals of departure and arrival. */
  location1?: string;
  location2?: string;
  terminal1?: string;
  terminal2?: string;
  stops?: number | string;
  /** The duration. */
  difference?: string;
  /** Days between departure and arrival, which stand in place of the duration. */
  daysDiff?: string;
  status?: LegStatus | '';
}
