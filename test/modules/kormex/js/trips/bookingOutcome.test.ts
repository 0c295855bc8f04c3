/*
 * Checks how the answer to a booking request is compared with the planned parts of a trip, which
 * yields the booked parts and the missing ones. Small builders create flight and hotel records,
 * and each case combines them with record locators and statuses at the level of the trip. Further
 * tests cover the match between a single locator and a single record, and the detection of a hotel
 * that was added to a booked trip.
 */
import { expect, test } from 'vitest';
import { isChanged, parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import type { TripPart } from '#kormex/records/booking/ConfirmationData';

const confirmed = { code: 'Q', name: 'Confirmed' };
/**
 * This status can stand in for a record locator: a record that has it counts as booked even if the
 * trip itself is confirmed. The status "Confirmed" without a locator does not count, and that part
 * is expected to be missing.
 */
const pending = { code: 'A', name: 'Pending approval' };

/**
 * The default also applies when outbound or inbound passes undefined, so an omitted status becomes
 * null. An empty status stays empty, and the cases cover both.
 */
const createFlightBooking = (from: string, to: string, recLoc: string | null, status: string | null = null) => ({
  ...{ recLoc, status },
  airItineraries: [{ departureLocation: { cityName: from }, arrivalLocation: { cityName: to } }],
});
/**
 * A hotel record has no status field at all, unlike a flight record, where the status is at least
 * null.
 */
const createHotelBooking = (hotelName: string, recLoc: string | null = null) => ({
  recLoc,
  hotels: [{ hotel: { hotelName } }],
});
const outbound = (recLoc: string | null, status?: string) =>
  createFlightBooking('LONDON', 'COPENHAGEN', recLoc, status);
const inbound = (recLoc: string | null, status?: string) => createFlightBooking('COPENHAGEN', 'LONDON', recLoc, status);

/**
 * The plan writes city names in mixed case and the records in capitals, so a part is found only if
 * the comparison ignores case.
 */
const bounds: TripPart[] = ['London > Copenhagen', 'Copenhagen > London'].map((name) => ({ kind: 'AIR', name }));
const hotel: TripPart = { kind: 'HOTEL', name: 'Norrgate' };

// A row holds the answer, the locator or status of each booked part, the names of the missing
// parts and, optionally, the plan. Locators outside the records are matched by position if the
// counts agree: with A and B for an empty entry and an inbound flight, the flight gets B, and A
// follows without a record. If the match is ambiguous, as with one locator for two records,
// nothing is reported as missing. Likewise, a pending trip status is given to a single record
// without a status, but not to one of two.
test.each<[string, object, booked: string[], notBooked: string[], planned?: TripPart[]]>([
  ['one booking', { rec_loc: 'A', pnr: outbound('A'), pnrList: [] }, ['A'], [], bounds.slice(0, 1)],
  ['two bookings', { rec_loc: 'A', rec_locList: ['A', 'B'], pnrList: [outbound('A'), inbound('B')] }, ['A', 'B'], []],
  ['a record locator alone', { rec_loc: 'A', pnr: null, pnrList: null }, ['A'], []],
  ['a record locator outside its booking record', { rec_loc: 'A', pnr: outbound(null) }, ['A'], [], bounds.slice(0, 1)],
  [
    'record locators outside their booking records',
    { rec_locList: ['A', 'B'], pnrList: [outbound(null), inbound(null)] },
    ['A', 'B'],
    [],
  ],
  [
    'a record locator whose booking record is missing',
    { rec_locList: ['A', 'B'], pnrList: [null, inbound(null)] },
    ['B', 'A'],
    [],
    bounds.slice(1),
  ],
  [
    'the record locators of a package',
    { recordLocatorList: ['A'], pnrList: [outbound(null)] },
    ['A'],
    [],
    bounds.slice(0, 1),
  ],
  ['a second record locator without a booking record', { rec_locList: ['A', 'B'], pnr: outbound('A') }, ['A', 'B'], []],
  [
    'a first booking that failed',
    { pnr: outbound(null), pnrList: [outbound(null), inbound('B')] },
    ['B'],
    [bounds[0].name],
  ],
  ['a second booking that failed', { pnrList: [outbound('A'), inbound(null, 'Confirmed')] }, ['A'], [bounds[1].name]],
  ['a record locator that may belong to the other bound', { rec_locList: ['A'], pnr: outbound(null) }, ['A'], []],
  ['a response without the inbound flight', { pnr: outbound('A') }, ['A'], [bounds[1].name]],
  [
    'a hotel with another name than in the plan',
    { pnr: { ...outbound('A'), ...createHotelBooking('Norrgate Inn', 'A') } },
    ['A'],
    [],
    [bounds[0], hotel],
  ],
  ['a response without the planned hotel', { pnrList: [outbound('A')] }, ['A'], ['Norrgate'], [bounds[0], hotel]],
  [
    'a failed booking without a trip plan',
    { pnrList: [outbound('A'), createHotelBooking('Norrgate')] },
    ['A'],
    ['Norrgate'],
    [],
  ],
  [
    'a trip waiting for approval',
    { tripStatus: pending, pnr: outbound(null) },
    ['Pending approval'],
    [],
    bounds.slice(0, 1),
  ],
  [
    'a trip waiting for approval whose booking has another status',
    { tripStatus: pending, pnr: outbound(null, 'On hold') },
    ['On hold'],
    [],
    [],
  ],
  [
    'a trip waiting for approval whose booking has an empty status',
    { tripStatus: pending, pnr: outbound(null, '') },
    ['Pending approval'],
    [],
    [],
  ],
  ['a booking status without a trip status', { tripStatus: null, pnr: outbound(null, 'On hold') }, [], [], []],
  [
    'a second booking with a status but no record locator',
    { tripStatus: null, pnrList: [outbound('A'), inbound(null, 'On hold')] },
    ['A'],
    [],
  ],
  [
    'a list with an empty entry and a booking without a status',
    { tripStatus: pending, pnrList: [null, inbound(null, '')] },
    [],
    [],
  ],
  ['a trip without any status', { tripStatus: null, pnr: outbound(null, '') }, [], [], []],
  ['one record locator for two bookings', { rec_locList: ['B'], pnrList: [outbound(null), inbound(null)] }, ['B'], []],
  [
    'a second booking waiting for approval',
    { pnrList: [outbound('A'), inbound(null, pending.name)] },
    ['A', 'Pending approval'],
    [],
  ],
  [
    'a second booking without a status in a trip waiting for approval',
    { tripStatus: pending, pnrList: [outbound('A'), inbound(null)] },
    ['A', 'Pending approval'],
    [],
  ],
  [
    'two bookings without a status, of which one may be waiting for approval',
    { tripStatus: pending, pnrList: [outbound('A'), inbound(null), createHotelBooking('Norrgate')] },
    ['A'],
    [],
    [...bounds, hotel],
  ],
  [
    'a record locator alone and a booking without one',
    { tripStatus: pending, rec_loc: 'A', pnr: inbound(null) },
    ['A'],
    [],
  ],
  [
    'a failed booking and one waiting for approval with a record locator',
    { tripStatus: pending, pnrList: [createFlightBooking('LONDON', 'COPENHAGEN', 'A', pending.name), inbound(null)] },
    ['A'],
    [bounds[1].name],
  ],
  [
    'a failed booking and one waiting for approval without a record locator',
    { tripStatus: pending, pnrList: [outbound(null, pending.name), inbound(null)] },
    ['Pending approval'],
    [bounds[1].name],
  ],
  ['a booking without a record locator', { pnr: outbound(null, 'Confirmed') }, [], [bounds[0].name], []],
  ['a trip status alone', { tripStatus: pending, pnr: null }, [], []],
])('finds the booked and the missing parts of a trip from %s', (_answer, answer, names, missing, planned = bounds) => {
  // The trip counts as confirmed unless the answer has its own tripStatus, which wins because it
  // is spread last; an explicit null wins too. A row without a plan uses both bounds, while an
  // empty list means that there is no plan.
  const { booked, notBooked } = parseBookingOutcome({ tripStatus: confirmed, ...answer } as never, planned);
  // A part without a locator appears under its status, so "Pending approval" can stand next to the
  // locator "A".
  expect(booked.map(({ recLoc, status }) => recLoc || status)).toEqual(names);
  // Missing parts are compared only if something was booked. In rows with an empty third column,
  // the fourth one has no effect.
  if (names.length > 0) expect(notBooked.map(({ name }) => name)).toEqual(missing);
});

// Each list is wrapped once more because test.each spreads a row into arguments; without that, the
// two entries would arrive as separate arguments.
test.each([[[outbound(null), null]], [[null, outbound(null)]]])(
  'assigns the only record locator to the only record, even if the list has empty entries',
  (pnrList) => {
    const outcome = parseBookingOutcome({ tripStatus: confirmed, rec_loc: 'A', pnrList } as never, bounds.slice(0, 1));
    // The record also takes over the name of the trip status, since its own status is null.
    expect(outcome).toMatchObject({ booked: [outbound('A', confirmed.name)], isUncertain: false });
  },
);

// The result has three states: true if the planned hotel is new, false if the trip still lacks it,
// and null if the records cannot tell, because they are empty or the hotel was there before.
test.each<[string, object, before: TripPart[], boolean | null]>([
  ['now contains the hotel', { ...outbound('A'), ...createHotelBooking('Norrgate') }, bounds.slice(0, 1), true],
  ['is unchanged', outbound('A'), bounds.slice(0, 1), false],
  ['has no parts', {}, bounds.slice(0, 1), null],
  ['already had the hotel', { ...outbound('A'), ...createHotelBooking('Norrgate') }, [bounds[0], hotel], null],
])('detects whether a hotel was added to a booked trip that %s', (_record, trip, before, expected) => {
  expect(isChanged([trip as never], [bounds[0], hotel], before)).toBe(expected);
});
