import { expect, test } from 'vitest';
import { isChanged, parseBookingOutcome } from '#kormex/js/trips/bookingOutcome';
import type { TripPart } from '#kormex/records/booking/ConfirmationData';

const confirmed = { code: 'Q', name: 'Confirmed' };
const pending = { code: 'A', name: 'Pending approval' };

const fly = (from: string, to: string, recLoc: string | null, status: string | null = null) => ({
  ...{ recLoc, status },
  airItineraries: [{ departureLocation: { cityName: from }, arrivalLocation: { cityName: to } }],
});
const stay = (hotelName: string, recLoc: string | null = null) => ({ recLoc, hotels: [{ hotel: { hotelName } }] });
const there = (recLoc: string | null, status?: string) => fly('LONDON', 'COPENHAGEN', recLoc, status);
const home = (recLoc: string | null, status?: string) => fly('COPENHAGEN', 'LONDON', recLoc, status);

const ways: TripPart[] = ['London > Copenhagen', 'Copenhagen > London'].map((name) => ({ kind: 'AIR', name }));
const hotel: TripPart = { kind: 'HOTEL', name: 'Norrgate' };

test.each<[string, object, booked: string[], notBooked: string[], planned?: TripPart[]]>([
  ['one booking', { rec_loc: 'A', pnr: there('A'), pnrList: [] }, ['A'], [], ways.slice(0, 1)],
  ['two bookings', { rec_loc: 'A', rec_locList: ['A', 'B'], pnrList: [there('A'), home('B')] }, ['A', 'B'], []],
  ['a locator alone', { rec_loc: 'A', pnr: null, pnrList: null }, ['A'], []],
  ['a locator beside the record', { rec_loc: 'A', pnr: there(null) }, ['A'], [], ways.slice(0, 1)],
  ['locators beside the records', { rec_locList: ['A', 'B'], pnrList: [there(null), home(null)] }, ['A', 'B'], []],
  [
    'a locator whose record is missing',
    { rec_locList: ['A', 'B'], pnrList: [null, home(null)] },
    ['B', 'A'],
    [],
    ways.slice(1),
  ],
  ['the locators of a package', { recordLocatorList: ['A'], pnrList: [there(null)] }, ['A'], [], ways.slice(0, 1)],
  ['a second locator without a record', { rec_locList: ['A', 'B'], pnr: there('A') }, ['A', 'B'], []],
  ['a first booking that failed', { pnr: there(null), pnrList: [there(null), home('B')] }, ['B'], [ways[0].name]],
  ['a second booking that failed', { pnrList: [there('A'), home(null, 'Confirmed')] }, ['A'], [ways[1].name]],
  ['a locator that may be that of the other way', { rec_locList: ['A'], pnr: there(null) }, ['A'], []],
  ['a way that the answer is silent about', { pnr: there('A') }, ['A'], [ways[1].name]],
  ['a hotel of another name', { pnr: { ...there('A'), ...stay('Norrgate Inn', 'A') } }, ['A'], [], [ways[0], hotel]],
  ['a hotel that is missing', { pnrList: [there('A')] }, ['A'], ['Norrgate'], [ways[0], hotel]],
  ['a failure without a plan', { pnrList: [there('A'), stay('Norrgate')] }, ['A'], ['Norrgate'], []],
  ['a trip that waits', { tripStatus: pending, pnr: there(null) }, ['Pending approval'], [], ways.slice(0, 1)],
  ['a trip that waits in other words', { tripStatus: pending, pnr: there(null, 'On hold') }, ['On hold'], [], []],
  ['a trip that waits without words', { tripStatus: pending, pnr: there(null, '') }, ['Pending approval'], [], []],
  ['a trip with words alone', { tripStatus: null, pnr: there(null, 'On hold') }, [], [], []],
  ['a part with words alone', { tripStatus: null, pnrList: [there('A'), home(null, 'On hold')] }, ['A'], []],
  ['the second of two places', { tripStatus: pending, pnrList: [null, home(null, '')] }, [], []],
  ['a trip of no known status', { tripStatus: null, pnr: there(null, '') }, [], [], []],
  ['one of two, without its place', { rec_locList: ['B'], pnrList: [there(null), home(null)] }, ['B'], []],
  ['a part that waits', { pnrList: [there('A'), home(null, pending.name)] }, ['A', 'Pending approval'], []],
  [
    'a part that waits without words, as the trip does',
    { tripStatus: pending, pnrList: [there('A'), home(null)] },
    ['A', 'Pending approval'],
    [],
  ],
  [
    'two parts without words, of which one may wait',
    { tripStatus: pending, pnrList: [there('A'), home(null), stay('Norrgate')] },
    ['A'],
    [],
    [...ways, hotel],
  ],
  ['a part that failed beside a locator alone', { tripStatus: pending, rec_loc: 'A', pnr: home(null) }, ['A'], []],
  [
    'a part that failed while the trip waits',
    { tripStatus: pending, pnrList: [fly('LONDON', 'COPENHAGEN', 'A', pending.name), home(null)] },
    ['A'],
    [ways[1].name],
  ],
  [
    'a part that waits beside one that failed',
    { tripStatus: pending, pnrList: [there(null, pending.name), home(null)] },
    ['Pending approval'],
    [ways[1].name],
  ],
  ['a record without a locator', { pnr: there(null, 'Confirmed') }, [], [ways[0].name], []],
  ['nothing but a status', { tripStatus: pending, pnr: null }, [], []],
])('finds the booked and the missing parts of a trip from %s', (_answer, answer, names, missing, planned = ways) => {
  const { booked, notBooked } = parseBookingOutcome({ tripStatus: confirmed, ...answer } as never, planned);
  expect(booked.map(({ recLoc, status }) => recLoc || status)).toEqual(names);
  if (names.length > 0) expect(notBooked.map(({ name }) => name)).toEqual(missing);
});

test.each([[[there(null), null]], [[null, there(null)]]])(
  'assigns the only record locator to the only record, even if the list has empty entries',
  (pnrList) => {
    const outcome = parseBookingOutcome({ tripStatus: confirmed, rec_loc: 'A', pnrList } as never, ways.slice(0, 1));
    expect(outcome).toMatchObject({ booked: [there('A', confirmed.name)], isUncertain: false });
  },
);

test.each<[string, object, before: TripPart[], boolean | null]>([
  ['has the new way', { ...there('A'), ...stay('Norrgate') }, ways.slice(0, 1), true],
  ['is as it was', there('A'), ways.slice(0, 1), false],
  ['has no parts', {}, ways.slice(0, 1), null],
  ['would be the same either way', { ...there('A'), ...stay('Norrgate') }, [ways[0], hotel], null],
])('detects whether a hotel was added to a booked trip that %s', (_record, trip, before, expected) => {
  expect(isChanged([trip as never], [ways[0], hotel], before)).toBe(expected);
});
