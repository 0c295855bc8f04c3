import type { LocationBean } from '../LocationBean';

/** From where to where, and when, by the clocks of the two places. */
export interface Journey {
  origin: LocationBean;
  destination: LocationBean;
  /** Milliseconds whose UTC fields are the local date and time, as is the next one. */
  departureDateTime: number;
  arrivalDateTime: number;
  /** "08:55". */
  departureHour: string;
  arrivalHour: string;
}

/** What a flight or train gives back to the site when its bag services are asked for. */
export interface ServiceKeys {
  departureDateFormatted?: string | null;
  arrivalDateFormatted?: string | null;
  fareCode?: string | null;
  fareBasis?: string | null;
}

/** The outbound or the return. */
export type BoundNumber = 0 | 1;
