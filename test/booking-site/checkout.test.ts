import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AnswerModel } from '#kormex/controller/server/answers';
import { findTraveller } from '#site/data/travellers';
import { bookTrip, describeCheckout, planTrip, startFinish } from '#site/finishing';
import { describeSearch } from '#site/shopping';
import type { Site } from '#site/site';
import { Visitor } from '#site/Visitor';
import { createTestSite } from './testSite';

let site: Site;
beforeEach(() => {
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
});
afterEach(() => vi.useRealTimers());

function logIn(loginName: string): Visitor {
  const visitor = new Visitor(site, findTraveller(loginName, site.travellers));
  expect(visitor.logIn().user?.userId).toBe(loginName);
  return visitor;
}

const readCode = ({ errors }: AnswerModel): unknown => errors?.[0].code;

const listTrips = (visitor: Visitor) => visitor.ask('getPnrsList', { category: 'PLANNED' }).pnrsList ?? [];

const names = { firstName: 'Anna', lastName: 'Whitfield' };

test.each([
  ['AIR', 'LHR', 'AMS', { numberOfAir: 2, trains: null }],
  ['RAIL', 'GBSPX', 'FRPNO', { numberOfRail: 2, airItineraries: null }],
] as const)('a trip by %s is booked, listed and opened', (searchType, from, to, expected) => {
  const anna = logIn('AWHITFIELD');
  const search = describeSearch(from, to, { searchType });
  const { rec_loc: recLoc, amount } = bookTrip(anna, search, { tripName: 'Dyke survey' });
  const [entry] = listTrips(anna).filter(({ recordLocator }) => recordLocator === recLoc);
  expect(entry).toMatchObject({ tripName: 'Dyke survey', tripStatus: { name: 'Confirmed' } });
  expect(entry.itinerary.departureDate).toContain('2027/03/10');
  const trip = anna.ask('retrieve', { recLoc: recLoc ?? '', ...names });
  expect(trip).toMatchObject({ ...expected, totalPrice: { totalAmount: Number(amount) } });
});

test('a basket is booked once', () => {
  const anna = logIn('AWHITFIELD');
  const before = listTrips(anna).length;
  const request = describeCheckout(startFinish(anna, planTrip(anna, describeSearch('LHR', 'AMS'))));
  expect(readCode(anna.ask('checkout', { ...request, airMOP: undefined }))).toBe('350004');
  expect(listTrips(anna)).toHaveLength(before);
  expect(anna.ask('checkout', request).rec_loc).toMatch(/^\w{6}$/);
  expect(readCode(anna.ask('checkout', request))).toBe('8201');
  expect(listTrips(anna)).toHaveLength(before + 1);
});
