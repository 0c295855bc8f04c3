import type { BookedTrip } from '../data/BookedTrip';
import type { SiteState } from '../SiteState';

/**
 * What can become of a part of a trip. Of one that is "brief" the answer has nothing but the record locator; after one
 * that is "unmailed" it tells an error; one that is "held" waits for its approval, and gets its locator after the answer.
 */
export const outcomes = ['booked', 'brief', 'unmailed', 'held', 'refused'] as const;

export type Outcome = (typeof outcomes)[number];

export interface Booked {
  /** A refused one is in no list. */
  trip: BookedTrip;
  outcome: Outcome;
}

export const isBookedInParts = ({ fault }: SiteState): boolean => !!fault?.outcomes;

/** The last outcome is that of all further parts. */
export const findOutcome = ({ fault }: SiteState, position: number): Outcome =>
  fault?.outcomes?.[position] ?? fault?.outcomes?.at(-1) ?? 'booked';
