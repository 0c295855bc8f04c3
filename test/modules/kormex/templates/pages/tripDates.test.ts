/*
 * Replays sequences of moments and selections, and checks which departure and return getTripDates
 * proposes after each. A table row gives a start selection, site parameters laid over the
 * defaults, and steps; the test body turns a step's moment into a clock time, applies its choice
 * and compares the result as text. The steps of a row share one selection object, so their order
 * matters: a later step builds on what was selected before. A second test repeats the plainest
 * case in other time zones.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { TripTime } from '#kormex/js/dates/days';
import { type DateSelection, getTripDates } from '#kormex/templates/pages/tripDates';
import { setTimeZone } from '#test/timeZone';

/**
 * The span 'H2' asks for two hours before a departure: at 5:30 the default of 8:00 is still
 * possible, at 6:30 it is not and the next day is proposed. Rows override single values of this
 * object.
 */
const site = {
  SITE_AIR_OUT_DEF_TIME: '0800',
  SITE_AIR_IN_DEF_TIME: '1800',
  SITE_RAIL_DEFAULT_TIME: '0800',
  SITE_RAIL_IN_DEF_TIME: '1800',
  SITE_MIN_AVAIL_DATE_SPAN: 'H2',
  SITE_TRAIN_MIN_AVAIL: 'H2',
  SITE_ACTIVATE_OSS: true,
};

/** Returns a day in January 2027. The 12th is a Tuesday. */
const day = (date: number): number => Date.UTC(2027, 0, date, 12);

/** Parses a local time in January 2027, such as "12 5:30" for the 12th at 5:30. */
function parseLocalTime(text: string): Date {
  // "12 5:30" becomes 12, 5 and 30, which are read as local time, whereas `day` uses noon UTC.
  const [date, hours, minutes] = text.split(/[ :]/).map(Number);
  return new Date(2027, 0, date, hours, minutes);
}
/**
 * The day is read in UTC to match `day`; local getters could give a neighbouring date in zones far
 * from UTC. A missing time becomes an empty text.
 */
const write = (time?: TripTime): string =>
  time ? `${new Date(Number(time.day)).getUTCDate()} ${Number(time.hour)}:00` : '';

/** A selection of the traveller: the days in the calendar, or the hour of the departure or of the return. */
type Choice = number[] | { out: number } | { back: number };
/** A point in time, the selection that the traveller makes then, and the departure and return shown afterwards. */
type DateStep = [moment: string, choice: Choice | null, departure: string, back?: string];

const air: DateSelection = { type: 'AIR', tripType: 'R', departure: {}, back: {} };
const rail: DateSelection = { ...air, type: 'RAIL' };
/**
 * Both lead times apply to a mixed trip, and the longer one decides. With 'H5' for air and 'H2'
 * for trains, 4:10 plus five hours is past 8:00, so the 12th is no longer possible.
 */
const mixed: DateSelection = { ...air, type: 'MIXED' };
const packages: DateSelection = { ...air, isPackage: true };
/**
 * A mail client's event on the 13th from 15:00 to 16:00. The trip starts a day before it and ends three hours after it.
 */
const event: DateSelection = {
  ...air,
  event: { departure: { day: day(12), hour: '15' }, back: { day: day(13), hour: '19' } },
};

test.each<[what: string, begin: DateSelection, parameters: object, steps: DateStep[]]>([
  [
    'nothing selected',
    air,
    {},
    [
      ['12 5:30', null, '12 8:00', '12 18:00'],
      ['12 6:30', null, '13 8:00', '13 18:00'],
    ],
  ],
  [
    'a default hour that has passed is replaced by a later one',
    air,
    {},
    [
      ['12 10:10', [12, 13], '12 13:00', '13 18:00'],
      ['12 12:10', null, '12 15:00', '13 18:00'],
      ['12 22:10', null, '13 8:00', '13 18:00'],
    ],
  ],
  [
    'a selected departure is kept until its hour has passed',
    air,
    {},
    [
      ['12 5:10', [12, 13], '12 8:00', '13 18:00'],
      ['12 5:10', { out: 14 }, '12 14:00', '13 18:00'],
      ['12 13:50', null, '12 14:00', '13 18:00'],
      ['12 14:10', null, '13 14:00', '13 18:00'],
    ],
  ],
  [
    'a postponed return moves back to its selected day as soon as that is possible',
    air,
    {},
    [
      ['12 9:10', [13, 15], '13 8:00', '15 18:00'],
      ['14 21:10', null, '15 8:00', '15 18:00'],
      ['14 21:10', { out: 19 }, '15 19:00', '16 18:00'],
      ['14 21:10', { out: 8 }, '15 8:00', '15 18:00'],
    ],
  ],
  [
    'selecting a later return hour also moves the return back to its selected day',
    air,
    {},
    [
      ['12 9:10', [20, 20], '20 8:00', '20 18:00'],
      ['12 9:10', { out: 20 }, '20 20:00', '21 18:00'],
      ['12 9:10', { back: 22 }, '20 20:00', '20 22:00'],
    ],
  ],
  [
    'a past departure moves to another day at its selected hour',
    air,
    {},
    [
      ['12 9:10', [13, 15], '13 8:00', '15 18:00'],
      ['12 9:10', { out: 20 }, '13 20:00', '15 18:00'],
      ['14 9:00', null, '14 20:00', '15 18:00'],
      ['15 9:00', null, '15 20:00', '16 18:00'],
    ],
  ],
  [
    'a calendar event',
    event,
    {},
    [
      ['12 8:10', null, '12 15:00', '13 19:00'],
      ['12 14:10', null, '12 17:00', '13 19:00'],
      ['13 0:10', null, '13 8:00', '13 19:00'],
      ['13 8:10', null, '13 11:00', '13 19:00'],
      ['13 18:10', null, '14 8:00', '14 18:00'],
    ],
  ],
  [
    'a calendar event, on a site where trips begin on the next day at the earliest',
    event,
    { SITE_MIN_AVAIL_DATE_SPAN: 'D1' },
    [['12 8:10', null, '13 8:00', '13 19:00']],
  ],
  [
    'a calendar event late in the evening that can no longer be reached',
    { ...air, event: { departure: { day: day(11), hour: '23' }, back: { day: day(13), hour: '3' } } },
    {},
    [['12 22:10', null, '13 8:00', '13 18:00']],
  ],
  [
    'a selected departure or return replaces only that of the calendar event',
    event,
    {},
    [
      ['12 8:10', { back: 21 }, '12 15:00', '13 21:00'],
      ['12 8:10', { out: 12 }, '12 12:00', '13 21:00'],
      ['12 12:10', null, '13 12:00', '13 21:00'],
      ['12 12:10', [16], '16 12:00', '16 21:00'],
    ],
  ],
  [
    'a return by train is proposed two days after the departure',
    rail,
    {},
    [
      ['12 9:10', null, '13 8:00', '15 18:00'],
      ['12 9:10', [12], '12 12:00', '14 18:00'],
      ['12 9:10', { out: 20 }, '12 20:00', '14 18:00'],
    ],
  ],
  [
    'a package includes at least one night',
    packages,
    {},
    [
      ['12 9:10', null, '13 8:00', '14 18:00'],
      ['12 9:10', [12, 12], '12 12:00', '13 18:00'],
      ['12 23:10', null, '13 8:00', '14 18:00'],
    ],
  ],
  ['a package by train', { ...rail, isPackage: true }, {}, [['12 9:10', null, '13 8:00', '15 18:00']]],
  [
    'a one-way trip changed to a round trip',
    { ...rail, isReturnAdded: true },
    {},
    [['12 9:10', null, '13 8:00', '14 18:00']],
  ],
  [
    'air and rail with different lead times',
    mixed,
    { SITE_MIN_AVAIL_DATE_SPAN: 'D3' },
    [
      ['12 5:10', null, '15 8:00', '17 18:00'],
      ['12 5:10', [15, 15], '15 8:00', '15 18:00'],
      ['13 5:10', null, '16 8:00', '17 18:00'],
    ],
  ],
  [
    'air and rail with both lead times in hours',
    mixed,
    { SITE_MIN_AVAIL_DATE_SPAN: 'H5' },
    [['12 4:10', null, '13 8:00', '15 18:00']],
  ],
  [
    'a departure at any time, which stays possible until late in the evening',
    air,
    { SITE_ACTIVATE_OSS: false, SITE_AIR_OUT_DEF_ANY_TIME: true },
    [
      ['12 12:10', null, '12 24:00', '13 18:00'],
      ['12 12:10', [12, 12], '12 24:00', '12 18:00'],
      ['12 12:10', { back: 7 }, '12 24:00', '13 7:00'],
      ['12 22:10', null, '13 24:00', '14 7:00'],
    ],
  ],
  [
    'a selection of any time, which trains do not offer',
    { ...rail, departure: { day: day(13), hour: '24' }, back: { hour: '24' } },
    {},
    [['12 9:10', null, '13 8:00', '15 18:00']],
  ],
])('finds the dates to show in the search form: %s', (_what, begin, parameters, steps) => {
  // The shallow copy keeps rows apart that start from the same constant. It is enough because the
  // steps assign new departure and back objects instead of changing the existing ones.
  const choices = { ...begin };
  for (const [moment, choice, ...expected] of steps) {
    const now = parseLocalTime(moment);
    const proposeDates = () => getTripDates(choices, { ...site, ...parameters }, now);
    if (Array.isArray(choice)) {
      // A single day leaves `back` undefined, which clears the selected return day but keeps its
      // hour: [16] after a return hour of 21 gives the 16th at 21:00.
      const [departure, back] = choice.map(day);
      choices.departure = { ...choices.departure, day: departure };
      choices.back = { ...choices.back, day: back };
    } else if (choice && 'out' in choice) {
      // The hour is stored together with the day on display. On the 14th at 21:10 the selected
      // 13th is past and the 15th is shown, so selecting 19 stores the 15th at 19:00.
      choices.departure = { day: proposeDates().departure.day, hour: String(choice.out) };
    } else if (choice) {
      // The shown day is not stored here, so an earlier selected day stays in force. With a
      // departure at 20:00 on the 20th the return was shown on the 21st; selecting 22 brings it
      // back to the 20th.
      choices.back = { ...choices.back, hour: String(choice.back) };
    }
    const { departure, back } = proposeDates();
    expect([write(departure), write(back)], moment).toEqual(expected);
  }
});

// 13:00 in Singapore and 16:00 in Sydney in January are both 5:00 UTC, when a departure at 8:00 on
// the 12th would still be possible. Expecting the 13th shows that the local hour counts.
test.each([
  ['Asia/Singapore', 13],
  ['Australia/Sydney', 16],
  ['America/Los_Angeles', 22],
])('in %s, the first dates are proposed by the local time of the device', async (place, hour) => {
  // Registered before the zone changes, so that it runs even if a later line fails.
  onTestFinished(() => void setTimeZone());
  await setTimeZone(place);
  const { departure, back } = getTripDates(air, site, new Date(2027, 0, 12, hour));
  expect([write(departure), write(back)]).toEqual(['13 8:00', '13 18:00']);
});
