import type { LegStatus } from './LegStatus';

/**
 * The data for the block between the departure and arrival of a flight or train, which shows the stops and the
 * duration.
 */
export interface StopOverData {
  /** The location codes and terminals. Names with 1 are for the departure, names with 2 for the arrival. */
  location1?: string;
  location2?: string;
  terminal1?: string;
  terminal2?: string;
  stops?: number | string;
  /** The duration of the flight or train journey, such as "2h05". */
  difference?: string;
  /** The number of days from departure to arrival. If it is present, it is shown instead of the duration. */
  daysDiff?: string;
  status?: LegStatus | '';
}
