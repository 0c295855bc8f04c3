import { hasPassed } from '#kormex/records/hasPassed';
import { findSteps } from './approvalSteps';
import type { BookedTrip } from './data/BookedTrip';
import { Refusal } from './Refusal';
import { createTripRecord } from './records/trip';
import type { Call, TravellerCall } from './Topic';

export type Right = (trip: BookedTrip, call: TravellerCall) => boolean;

export const isOwnTrip: Right = (trip, { traveller }) => trip.traveller === traveller.loginName;

export const canDecideOnTrip: Right = (trip, call) =>
  trip.status === 'Pending approval' && findSteps(trip, call).approver === call.traveller.loginName;

export const isPast = (trip: BookedTrip, call: Call): boolean =>
  hasPassed(createTripRecord(trip, call).preview.arrivalDate);

/** Refuses to change a trip that is over. */
export function refuseIfPast(trip: BookedTrip | null | undefined, call: Call): void {
  if (trip && isPast(trip, call)) throw new Refusal(8108);
}

/** Returns a trip if the user has at least one of the given rights to it, and throws a refusal otherwise. */
export function findTrip(recordLocator: string, call: TravellerCall, ...rights: Right[]): BookedTrip {
  const trip = call.site.trips.find((candidate) => candidate.recordLocator === recordLocator);
  if (!trip || !rights.some((hasRight) => hasRight(trip, call))) throw new Refusal(8107);
  return trip;
}

export function cancelTrip(trip: BookedTrip, { site: { trips } }: TravellerCall): void {
  trips.splice(trips.indexOf(trip), 1);
}
