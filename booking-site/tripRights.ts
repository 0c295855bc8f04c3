import { hasPassed } from '#kormex/js/dates/hasPassed';
import { getApprovalProgress } from './approvalProgress';
import type { BookedTrip } from './data/BookedTrip';
import { Refusal } from './Refusal';
import { createTripRecord } from './records/trip';
import type { RequestContext, TravellerContext } from './Topic';

export type Right = (trip: BookedTrip, context: TravellerContext) => boolean;

export const isOwnTrip: Right = (trip, { traveller }) => trip.traveller === traveller.loginName;

export const canDecideOnTrip: Right = (trip, context) =>
  trip.status === 'Pending approval' && getApprovalProgress(trip, context).approver === context.traveller.loginName;

export const isPastTrip = (trip: BookedTrip, context: RequestContext): boolean =>
  hasPassed(createTripRecord(trip, context).preview.arrivalDate);

/** Refuses to change a trip that is over. */
export function refusePastTrip(trip: BookedTrip | null | undefined, context: RequestContext): void {
  if (trip && isPastTrip(trip, context)) throw new Refusal(8108);
}

/** Returns a trip if the user has at least one of the given rights to it, and throws a refusal otherwise. */
export function getTripOrRefuse(recordLocator: string, context: TravellerContext, ...rights: Right[]): BookedTrip {
  const trip = context.site.trips.find((candidate) => candidate.recordLocator === recordLocator);
  if (!trip || !rights.some((hasRight) => hasRight(trip, context))) throw new Refusal(8107);
  return trip;
}

export function cancelTrip(trip: BookedTrip, { site: { trips } }: TravellerContext): void {
  trips.splice(trips.indexOf(trip), 1);
}
