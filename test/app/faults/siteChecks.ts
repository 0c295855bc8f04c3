import type { TripCategory } from '#kormex/records/actions/TripActions';
import type { BookedTrip } from '#site/data/BookedTrip';
import { findTraveller } from '#site/data/travellers';
import { type Session, Sessions } from '#site/Sessions';
import type { SiteState } from '#site/SiteState';
import { Visitor } from '#site/Visitor';

/** The record locators that the site has for that list. The traveller's own session hears nothing of it. */
export function listTrips(site: SiteState, loginName: string, category: TripCategory): string[] {
  const other = { ...site, sessions: new Sessions(site.parameters), violations: [] };
  const visitor = new Visitor(other, findTraveller(loginName, site.travellers));
  visitor.logIn();
  return (visitor.ask('getPnrsList', { category }).pnrsList ?? []).map(({ recordLocator }) => recordLocator);
}

const findRepeated = (parts: unknown[]): string[] => {
  const texts = parts.map((part) => JSON.stringify(part));
  return texts.filter((text, index) => texts.indexOf(text) !== index);
};

const describeTrip = ({ traveller, start, air, rail, hotels }: BookedTrip): unknown => [
  traveller,
  start(),
  air?.bounds,
  rail?.journeys,
  hotels,
];

/** What the site has twice: trips, hotels of a trip, or parts of a plan. */
export function findDoubles(site: SiteState): string[] {
  const plans = site.travellers
    .flatMap((traveller) => site.sessions.findOthers(traveller, {} as Session))
    .flatMap(({ login }) => login?.booking.basket ?? []);
  return [
    ...findRepeated(site.trips.map(describeTrip)),
    ...site.trips.flatMap(({ hotels = [] }) => findRepeated(hotels)),
    ...plans.flatMap(({ stays }) => findRepeated(stays.map(({ itemId, ...stay }) => stay))),
    ...plans.flatMap(({ offers }) =>
      findRepeated(offers.flatMap(({ bounds }) => bounds.map(({ option }) => option.journey))),
    ),
    ...plans.flatMap(({ bags }) => findRepeated(bags.map(({ name, way }) => [name, way.option.journey]))),
  ];
}
