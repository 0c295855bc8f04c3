import type { LocationBean } from '../LocationBean';

/** The departure and the arrival of a flight or train, or of several consecutive ones. All times are local. */
export interface Journey {
  origin: LocationBean;
  destination: LocationBean;
  /**
   * `departureDateTime` and `arrivalDateTime` are timestamps in milliseconds. Read them as UTC to get the local time.
   */
  departureDateTime: number;
  arrivalDateTime: number;
  /** A local time, such as "08:55". */
  departureHour: string;
  arrivalHour: string;
}

/** Fields of a flight or train that are sent back to the booking site in a request for its baggage services. */
export interface ServiceKeys {
  departureDateFormatted?: string | null;
  arrivalDateFormatted?: string | null;
  fareCode?: string | null;
  fareBasis?: string | null;
}

/** The outbound (0) or the return (1). */
export type BoundNumber = 0 | 1;
