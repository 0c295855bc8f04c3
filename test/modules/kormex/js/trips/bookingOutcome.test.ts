import { expect, test } from 'vitest';
import { isChanged, parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import type { TripPart } from '#kormex/records/booking/ConfirmationData';

const confirmed = { code: 'Q', name: 'Confirmed' };
const pending = { code: 'A', name: 'Pending approval' };

const createFlightBooking = (from: string, to: string, recLoc: string | null, status: string | null = null) => ({
  ...{ recLoc, status },
  airItineraries: [{ departureLocation: { cityName: from }, arrivalLocation: { cityName: to } }],
});
const createHotelBooking = (hotelName: string, recLoc: string | null = null) => ({
  recLoc,
  hotels: [{ hotel: { hotelName } }],
});
const outbound = (recLoc: string | null, status?: string) =>
  createFlightBooking('LONDON', 'COPENHAGEN', recLoc, status);
const inbound = (recLoc: string | null, status?: string) => createFlightBooking('COPENHAGEN', 'LONDON', recLoc, status);

const bounds: TripPart[] = ['London > Copenhagen', 'Copenhagen > London'].map((name) => ({ kind: 'AIR', name }));
const hotel: TripPart = { kind: 'HOTEL', name: 'Norrgate' };

test.each<[string, object, booked: string[], notBooked: string[], planned?: TripPart[]]>([
  ['one booking', { rec_loc: 'A', pnr: outbound('A'), pnrList: [] }, ['A'], [], bounds.slice(0, 1)],
  ['two bookings', { rec_loc: 'A', rec_locList: ['A', 'B'], pnrList: [outbound('A'), inbound('B')] }, ['A', 'B'], []],
  ['a locator alone', { rec_loc: 'A', pnr: null, pnrList: null }, ['A'], []],
  ['a locator beside the record', { rec_loc: 'A', pnr: outbound(null) }, ['A'], [], bounds.slice(0, 1)],
  [
    'locators beside the records',
    { rec_locList: ['A', 'B'], pnrList: [outbound(null), inbound(null)] },
    ['A', 'B'],
    [],
  ],
  [
    'a locator whose record is missing',
    { rec_locList: ['A', 'B'], pnrList: [null, inbound(null)] },
    ['B', 'A'],
    [],
    bounds.slice(1),
  ],
  ['the locators of a package', { recordLocatorList: ['A'], pnrList: [outbound(null)] }, ['A'], [], bounds.slice(0, 1)],
  ['a second locator without a record', { rec_locList: ['A', 'B'], pnr: outbound('A') }, ['A', 'B'], []],
  [
    'a first booking that failed',
    { pnr: outbound(null), pnrList: [outbound(null), inbound('B')] },
    ['B'],
    [bounds[0].name],
  ],
  ['a second booking that failed', { pnrList: [outbound('A'), inbound(null, 'Confirmed')] }, ['A'], [bounds[1].name]],
  ['a locator that may be that of the other way', { rec_locList: ['A'], pnr: outbound(null) }, ['A'], []],
  ['a way that the answer is silent about', { pnr: outbound('A') }, ['A'], [bounds[1].name]],
  [
    'a hotel of another name',
    { pnr: { ...outbound('A'), ...createHotelBooking('Norrgate Inn', 'A') } },
    ['A'],
    [],
    [bounds[0], hotel],
  ],
  ['a hotel that is missing', { pnrList: [outbound('A')] }, ['A'], ['Norrgate'], [bounds[0], hotel]],
  ['a failure without a plan', { pnrList: [outbound('A'), createHotelBooking('Norrgate')] }, ['A'], ['Norrgate'], []],
  ['a trip that waits', { tripStatus: pending, pnr: outbound(null) }, ['Pending approval'], [], bounds.slice(0, 1)],
  ['a trip that waits in other words', { tripStatus: pending, pnr: outbound(null, 'On hold') }, ['On hold'], [], []],
  ['a trip that waits without words', { tripStatus: pending, pnr: outbound(null, '') }, ['Pending approval'], [], []],
  ['a trip with words alone', { tripStatus: null, pnr: outbound(null, 'On hold') }, [], [], []],
  ['a part with words alone', { tripStatus: null, pnrList: [outbound('A'), inbound(null, 'On hold')] }, ['A'], []],
  ['the second of two places', { tripStatus: pending, pnrList: [null, inbound(null, '')] }, [], []],
  ['a trip of no known status', { tripStatus: null, pnr: outbound(null, '') }, [], [], []],
  ['one of two, without its place', { rec_locList: ['B'], pnrList: [outbound(null), inbound(null)] }, ['B'], []],
  ['a part that waits', { pnrList: [outbound('A'), inbound(null, pending.name)] }, ['A', 'Pending approval'], []],
  [
    'a part that waits without words, as the trip does',
    { tripStatus: pending, pnrList: [outbound('A'), inbound(null)] },
    ['A', 'Pending approval'],
    [],
  ],
  [
    'two parts without words, of which one may wait',
    { tripStatus: pending, pnrList: [outbound('A'), inbound(null), createHotelBooking('Norrgate')] },
    ['A'],
    [],
    [...bounds, hotel],
  ],
  ['a part that failed beside a locator alone', { tripStatus: pending, rec_loc: 'A', pnr: inbound(null) }, ['A'], []],
  [
    'a part that failed while the trip waits',
    { tripStatus: pending, pnrList: [createFlightBooking('LONDON', 'COPENHAGEN', 'A', pending.name), inbound(null)] },
    ['A'],
    [bounds[1].name],
  ],
  [
    'a part that waits beside one that failed',
    { tripStatus: pending, pnrList: [outbound(null, pending.name), inbound(null)] },
    ['Pending approval'],
    [bounds[1].name],
  ],
  ['a record without a locator', { pnr: outbound(null, 'Confirmed') }, [], [bounds[0].name], []],
  ['nothing but a status', { tripStatus: pending, pnr: null }, [], []],
])('finds the booked and the missing parts of a trip from %s', (_answer, answer, names, missing, planned = bounds) => {
  const { booked, notBooked } = parseBookingOutcome({ tripStatus: confirmed, ...answer } as never, planned);
  expect(booked.map(({ recLoc, status }) => recLoc || status)).toEqual(names);
  if (names.length > 0) expect(notBooked.map(({ name }) => name)).toEqual(missing);
});

test.each([[[outbound(null), null]], [[null, outbound(null)]]])(
  'assigns the only record locator to the only record, even if the list has empty entries',
  (pnrList) => {
    const outcome = parseBookingOutcome({ tripStatus: confirmed, rec_loc: 'A', pnrList } as never, bounds.slice(0, 1));
    expect(outcome).toMatchObject({ booked: [outbound('A', confirmed.name)], isUncertain: false });
  },
);

test.each<[string, object, before: TripPart[], boolean | null]>([
  ['has the new way', { ...outbound('A'), ...createHotelBooking('Norrgate') }, bounds.slice(0, 1), true],
  ['is as it was', outbound('A'), bounds.slice(0, 1), false],
  ['has no parts', {}, bounds.slice(0, 1), null],
  ['would be the same either way', { ...outbound('A'), ...createHotelBooking('Norrgate') }, [bounds[0], hotel], null],
])('detects whether a hotel was added to a booked trip that %s', (_record, trip, before, expected) => {
  expect(isChanged([trip as never], [bounds[0], hotel], before)).toBe(expected);
});
