import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AnswerModel } from '#kormex/controller/server/answers';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import { type FinishScene, finishScenes } from '#site/data/finishScenes';
import { findTraveller } from '#site/data/travellers';
import { bookTrip, confirmTrip, describeCheckout, planScene, planTrip, startFinish } from '#site/finishing';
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

const known: Record<keyof typeof finishScenes, Partial<TripFinishModel>> = {
  flight: { selected_air_mop: 'CC_1', list_air_mod: ['ETCKT'], FOID_enabled: false, travel_approver: [] },
  unitedStates: { selected_air_mop: 'CC_1' },
  outOfPolicy: { travel_approver: [expect.objectContaining({ user_id: 'MFELD' })] },
  travelPass: { specialProgram: expect.objectContaining({ useTpcByDefault: true, maskModMop: true }) },
  passOneWay: { specialProgram: expect.objectContaining({ useTpcByDefault: true, maskModMop: false }) },
  webFare: { displayWebfare: true, TLATicketless: false, listWebfareluggages: [expect.anything()] },
  webFareOneWay: { tripType: { isAir: true, isLowCost: true, isRail: false, isHotel: false } },
  ticketless: { displayWebfare: false, TLATicketless: true, ticketLess: true },
  frenchTrain: { railProvider: 'SNCF', selected_rail_mod: 'RTIC', FFNList: [expect.anything()] },
  swedishTrain: { railProvider: 'SJ', selected_rail_mod: null },
  strictFlight: { selected_air_mop: null, selected_air_mod_2: 'ETCKT', FOID_enabled: true },
  strictWebFare: { webfareInfo: expect.objectContaining({ maxBags: 3, prioBoardingSupported: true }) },
  strictTrain: { default_delivery_document_read_only: true, infos: [expect.objectContaining({ code: '66110' })] },
  travelAccount: { readonly_air_mop: true, selected_air_mop: 'GHOST_1' },
};

test.each(Object.keys(finishScenes) as (keyof typeof finishScenes)[])(
  'the trip "%s" is finished and booked',
  (name) => {
    const scene: FinishScene = finishScenes[name];
    const visitor = logIn(scene.traveller);
    const model = startFinish(visitor, planScene(visitor, scene));
    expect(model).toMatchObject(known[name]);
    const { rec_locList, errors, tripStatus } = confirmTrip(visitor, model) as ReturnType<typeof confirmTrip> &
      AnswerModel;
    expect(errors ?? []).toEqual([]);
    expect(listTrips(visitor).map(({ recordLocator }) => recordLocator)).toEqual(
      expect.arrayContaining(rec_locList ?? []),
    );
    expect(rec_locList).toHaveLength(name === 'passOneWay' ? 2 : 1);
    expect(tripStatus.code).toBe(model.travel_approver?.length && !model.infos?.length ? 'A' : 'Q');
  },
);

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
