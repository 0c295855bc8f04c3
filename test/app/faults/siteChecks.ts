import type { TripListInput } from '#kormex/records/actions/TripActions';
import type { BookedTrip } from '#site/data/BookedTrip';
import { findTraveller } from '#site/data/travellers';
import { type Session, Sessions, type TripPlan } from '#site/Sessions';
import { SiteClient } from '#site/SiteClient';
import type { SiteState } from '#site/SiteState';
import { getTotalPrice } from '#site/tripPlan';

/**
 * Returns how many trips the booking site has for a trip list. Uses a separate session, so that the traveller's own
 * session isn't affected.
 */
export function countTrips(site: SiteState, loginName: string, category: TripListInput['category']): number {
  const other = { ...site, sessions: new Sessions(site.parameters), invalidRequests: [] };
  const client = new SiteClient(other, findTraveller(loginName, site.travellers));
  client.logIn();
  return client.request('getPnrsList', { category }).pnrsList?.length ?? 0;
}

const listPlans = ({ travellers, sessions }: SiteState): TripPlan[] =>
  travellers
    .flatMap((traveller) => sessions.findOtherSessions(traveller, {} as Session))
    .flatMap(({ login }) => login?.booking.tripPlan ?? []);

/** Returns the total price of each open trip plan at the booking site. */
export const listPlanTotals = (site: SiteState): number[] => listPlans(site).map(getTotalPrice);

const findRepeated = (parts: unknown[]): string[] => {
  const texts = parts.map((part) => JSON.stringify(part));
  return texts.filter((text, index) => texts.indexOf(text) !== index);
};

const getTripParts = ({ traveller, start, air, rail, hotels }: BookedTrip): unknown => [
  traveller,
  start(),
  air?.bounds,
  rail?.journeys,
  hotels,
];

/** Returns the duplicates at the booking site: trips, hotels of a trip, or parts of a trip plan. */
export const findDuplicates = (site: SiteState): string[] => [
  ...findRepeated(site.trips.map(getTripParts)),
  ...site.trips.flatMap(({ hotels = [] }) => findRepeated(hotels)),
  ...listPlans(site).flatMap(({ offers, stays, bags }) => [
    ...findRepeated(stays.map(({ itemId, ...stay }) => stay)),
    ...findRepeated(offers.flatMap(({ bounds }) => bounds.map(({ option }) => option.journey))),
    ...findRepeated(bags.map(({ name, bounds }) => [name, bounds.map(({ option }) => option.journey)])),
  ]),
];
