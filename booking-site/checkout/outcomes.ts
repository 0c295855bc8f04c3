import type { BookedTrip } from '../data/BookedTrip';
import type { SiteState } from '../SiteState';

/**
 * The possible outcomes for a part of a trip:
 * - "booked": The part is booked.
 * - "brief": The part is booked, but the response contains only its record locator.
 * - "unmailed": The part is booked, but the response reports that the confirmation e-mail could not be sent.
 * - "held": The part waits for an approval. The response doesn't contain its record locator yet.
 * - "refused": The part could not be booked.
 */
export const outcomes = ['booked', 'brief', 'unmailed', 'held', 'refused'] as const;

export type Outcome = (typeof outcomes)[number];

export interface PartBookingResult {
  /** The new or changed trip. If a new trip was refused, it isn't in the site's list of trips. */
  trip: BookedTrip;
  outcome: Outcome;
}

export const shouldBookInParts = ({ fault }: SiteState): boolean => !!fault?.outcomes;

/**
 * Returns the outcome for the part of a trip at the given position. If the simulated fault defines fewer outcomes than
 * the trip has parts, the last one applies to the remaining parts.
 */
export const getSimulatedOutcome = ({ fault }: SiteState, position: number): Outcome =>
  fault?.outcomes?.[position] ?? fault?.outcomes?.at(-1) ?? 'booked';
