import type { BookedTrip } from './data/BookedTrip';
import { findCompany } from './data/sites';
import { findTraveller } from './data/travellers';
import { Refusal } from './Refusal';
import type { TravellerCall } from './Topic';

export type Right = (trip: BookedTrip, call: TravellerCall) => boolean;

export const isOwn: Right = (trip, { traveller }) => trip.traveller === traveller.loginName;

/** An approver decides for the people of the same company. */
export const awaitsDecision: Right = (trip, { site, traveller }) =>
  traveller.approver &&
  trip.status === 'Pending approval' &&
  findCompany(findTraveller(trip.traveller, site.travellers).site) === findCompany(traveller.site);

/** The trip, for somebody who has one of those rights to it. */
export function findTrip(recordLocator: string, call: TravellerCall, ...rights: Right[]): BookedTrip {
  const trip = call.site.trips.find((candidate) => candidate.recordLocator === recordLocator);
  if (!trip || !rights.some((hasRight) => hasRight(trip, call))) throw new Refusal(8107);
  return trip;
}

export function cancelTrip(trip: BookedTrip, { site: { trips } }: TravellerCall): void {
  trips.splice(trips.indexOf(trip), 1);
}
