import { hasPassed } from '#kormex/records/hasPassed';
import { getApprovalProgress } from './approvalProgress';
import type { BookedTrip } from './data/BookedTrip';
import { Refusal } from './Refusal';
import { createTripRecord } from './records/trip';
import type { RequestContext, TravellerContext } from './Topic';

export type Right = (trip: BookedTrip, call: TravellerContext) => boolean;

export const isOwnTrip: Right = (trip, { traveller }) => trip.traveller === traveller.loginName;

export const canDecideOnTrip: Right = (trip, call) =>
  trip.status === 'Pending approval' && getApprovalProgress(trip, call).approver === call.traveller.loginName;

export const isPast = (trip: BookedTrip, call: RequestContext): boolean =>
  hasPassed(createTripRecord(trip, call).preview.arrivalDate);

/** Refuses to change a trip that is over. */
export function refuseIfPast(trip: BookedTrip | null | undefined, call: RequestContext): void {
  if (trip && isPast(trip, call)) throw new Refusal(8108);
}

/** Returns a trip if the user has at least one of the given rights to it, and throws a refusal otherwise. */
export function findTrip(recordLocator: string, call: TravellerContext, ...rights: Right[]): BookedTrip {
  const trip = call.site.trips.find((candidate) => candidate.recordLocator === recordLocator);
  if (!trip || !rights.some((hasRight) => hasRight(trip, call))) throw new Refusal(8107);
  return trip;
}

export function cancelTrip(trip: BookedTrip, { site: { trips } }: TravellerContext): void {
  trips.splice(trips.indexOf(trip), 1);
}
