/*
 * Checks the hotel side of the simulated site: the hotel data, the search, and the trip plan to
 * which a selected room is added. A selection refers to a hotel by its position in the list for a
 * place, so list order matters throughout. A plan grows only through a sequence of requests: after
 * an addition it has to be kept with initTripSummary, or given up with ignoreTripPlan, before the
 * next one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { RemainingTripPlan } from '#kormex/records/tripPlan/TripPlan';
import { airports, stations } from '#site/data/places';
import { searchHotels, shopperActions } from '#site/hotelShopper/actions';
import { findHotelCodes, hotels } from '#site/hotels/hotels';
import type { Login } from '#site/Sessions';
import type { SiteClient } from '#site/SiteClient';
import { addHotelToPlan, createSearch, planTrip } from '#site/shopping';
import { createTestSite, expectViolation, logInTo } from './testSite';

beforeEach(() => void vi.setSystemTime('2027-02-08T12:00:00Z'));
afterEach(() => void vi.useRealTimers());

/**
 * Every login creates a site of its own, so two clients made with it share no trips or plans.
 */
const logIn = (loginName: string): SiteClient => logInTo(createTestSite(), loginName);

/**
 * The hotels are inside a JSON string within the response, so they have to be parsed before they
 * can be compared.
 */
const readHotels = ({ json }: RemainingTripPlan): NonNullable<SummaryJson['HOTEL']> => JSON.parse(json ?? '').HOTEL;

test('every town has at least two hotels, including one with five stars', () => {
  for (const place of [...Object.keys(airports), ...Object.keys(stations)]) {
    const found = findHotelCodes(place).map((code) => hotels[code]);
    expect(found.length, place).toBeGreaterThan(1);
    // The five-star hotel must be the last one of its town; the test of the travel policy below
    // selects it by that position. The place is passed as a message, so a failure names the town.
    expect(found.at(-1)?.stars, place).toBe(5);
  }
});

test('a hotel can be added to the flights of a trip plan, and its price is added to the total', () => {
  const anna = logIn('AWHITFIELD');
  const flights = planTrip(anna, createSearch('LHR', 'CDG'));
  // Keeps the flights in the plan, so the hotel joins them instead of meeting an undecided plan.
  anna.request('initTripSummary', {});
  const plan = addHotelToPlan(anna, 'CDG');
  expect(plan).toMatchObject({ boundTrips: flights.boundTrips, justifications: null });
  expect(plan.type).toBeUndefined();
  const [hotel] = readHotels(plan);
  expect(hotel).toMatchObject({ ITEM_ID: 1, B_LOCATION: { CITY_CODE: 'PAR', CITY_NAME: 'Paris' } });
  // The second rate is in the traveller's currency, the same as the total of the flights, so the
  // two can be added.
  const inPounds = hotel.RATES?.LIST_TOTAL_RATE?.[1];
  expect(inPounds?.CURRENCY.CODE).toBe('GBP');
  expect(Number(plan.totalAmount)).toBeCloseTo(Number(flights.totalAmount) + Number(inPounds?.PRICE), 2);

  const rest = anna.request('deleteElement', { type: 'AIR', pageTicket: plan.pageTicket });
  expect(rest).toMatchObject({ type: 'HOTEL', boundTrips: [] });
  expect(readHotels(rest)).toEqual([hotel]);
  // Uses the same page ticket as the deletion before it, so removing one element must not
  // invalidate the ticket. The itemId is the ITEM_ID of the hotel that was checked above.
  const nothing = anna.request('deleteElement', { type: 'HOTEL', pageTicket: plan.pageTicket, itemId: 1 });
  expect(readHotels(nothing)).toEqual([]);
});

test("a room is named in the traveller's language, and has the same price in the hotel list and in the trip plan", () => {
  const katharina = logIn('KLENZ');
  const stay = { city: 'GDN', checkIn: '2027-03-08', checkOut: '2027-03-09' };
  const { hotels: found } = searchHotels(stay, katharina.session.login as Login);
  // The selection below sends this position as the hotel, so it has to come from the list of the
  // latest search.
  const hotel = found.findIndex(({ name }) => name.startsWith('Norrgate'));
  const { totalAmount } = katharina.request('summary@checkout', { type: 'hotel', hotel, room: 0 });
  // The list shows amount and currency as one text, while the plan returns the bare amount, so the
  // currency is appended for the comparison.
  expect(found[hotel].rooms[0]).toMatchObject({ name: 'Zimmer mit Queensize-Bett', total: `${totalAmount} EUR` });
});

test('a selected hotel is added to a trip plan that was kept, and starts a new one if the plan was given up', () => {
  const anna = logIn('AWHITFIELD');
  expect(readHotels(addHotelToPlan(anna, 'LHR'))).toHaveLength(1);
  // Gives up the plan with the London hotel. The next addition must therefore contain Copenhagen
  // alone.
  anna.request('ignoreTripPlan', createSearch('LHR', 'CPH'));
  const other = addHotelToPlan(anna, 'CPH');
  expect(readHotels(other).map(({ B_LOCATION }) => B_LOCATION?.CITY_NAME)).toEqual(['Copenhagen']);
  expect(other).toMatchObject({ type: 'HOTEL', pageTicket: expect.any(String) });
  anna.request('initTripSummary', {});
  // After the plan was kept, London joins Copenhagen, which makes two.
  expect(readHotels(addHotelToPlan(anna, 'LHR'))).toHaveLength(2);
  // The plan hasn't been kept since the last addition, so a further one breaks the required order
  // and is reported as a violation.
  expectViolation(anna.site, addHotelToPlan(anna, 'LHR'), 'must first be kept or discarded');
});

test('a room outside the travel policy is added to the trip plan only with a justification', () => {
  const anna = logIn('AWHITFIELD');
  const response = addHotelToPlan(anna, 'LHR', false);
  expect(response.justifications?.length).toBeGreaterThan(0);
  expect(readHotels(response)).toEqual([]);
  // The refused room must not even create an empty plan in the session.
  expect(anna.session.login?.booking.tripPlan).toBe(null);
  const justification = { code: 'SOLDOUT', text: '' };
  const last = hotels[findHotelCodes('LHR').at(-1) as string];
  // The last position is the five-star hotel, converted to an index counted from 0.
  const hotel = findHotelCodes('LHR').length - 1;
  const plan = anna.request('summary@checkout', { type: 'hotel', hotel, room: 0, justification });
  expect(plan.justifications).toBe(null);
  expect(readHotels(plan)[0].HOTEL.NAME).toBe(last.name);
});

test('the hotel search starts with the city and dates of the trip plan, or else with those sent by the application', () => {
  const anna = logIn('AWHITFIELD');
  const start = (input = {}) => shopperActions.start(input, anna.session.login as Login);
  // With neither a plan nor any input, the search has no city to start with.
  expect(start()).toEqual({ city: null });
  const eventData = { UI_B_LOCATION_NAME: 'Oslo', B_DATE: '202704052359', E_DATE: '202704082359' };
  expect(start(eventData)).toEqual({
    city: { code: 'OSL', name: 'Oslo, Norway' },
    checkIn: '2027-04-05',
    checkOut: '2027-04-08',
  });
  planTrip(anna, createSearch('LHR', 'NCE'));
  const inNice = { city: { code: 'NCE', name: 'Nice, France' }, checkIn: '2027-03-10', checkOut: '2027-03-12' };
  // Once there is a plan, it wins over the dates and the city sent by the application: both calls
  // give Nice, although the second one still passes Oslo.
  expect([start(), start(eventData)]).toEqual([inNice, inNice]);
});
