/*
 * Opens the outbound calendar with prepared dates in the wrapper, then taps days or presses arrow
 * keys and checks what the page shows and stores. Dates are handled as whole-day offsets from
 * today: the helpers turn the timestamps in data-time attributes into offsets, and offsets back
 * into selectors. The clock has to stop before today is computed, because both directions depend
 * on that one value. Pages that a tap opens are collected in screen.opened, which grows during a
 * test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dayLength, getCalendarDay } from '#kormex/js/dates/days';
import type { SearchType, TripType } from '#kormex/records/search/SearchInput';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();
beforeEach(() => screen.logInAs('EBRANDT'));

// Stop the clock, so that no test runs past midnight.
vi.setSystemTime(Date.now());
const today = Number(getCalendarDay());
/**
 * Accepts unknown because the values come both as attribute strings and as dates from the wrapper.
 * A timestamp of today + 10 * dayLength gives 10, and a past day gives a negative number.
 */
const countDays = (day: unknown): number => (Number(day) - today) / dayLength;

const getDayOffsets = (selector: string): number[] =>
  [...document.querySelectorAll<HTMLElement>(selector)].map(({ dataset }) => countDays(dataset.time));
/**
 * The selector needs an exact timestamp, so it matches only if the page's cells lie whole
 * multiples of dayLength from today.
 */
const tapDay = (days: number): void => screen.tap(`[data-time="${today + days * dayLength}"]`);

/** Returns the selected departure and return, in days from today. */
const readSelectedDays = (): unknown[] => {
  const { wrapper } = screen;
  // A date that isn't set passes through unconverted. Otherwise Number(null) would be 0 and turn a
  // missing return into a large negative offset.
  return [wrapper.getDepartureDate(), wrapper.getArrivalDate()].map((date) => date && countDays(date));
};

async function showCalendar(tripType: TripType): Promise<void> {
  const { wrapper } = screen;
  wrapper.setTripType(tripType);
  wrapper.setDepartureDate(today + 10 * dayLength);
  // Only a round trip gets a return date, so one-way tests can expect null for it.
  if (tripType === 'R') wrapper.setArrivalDate(today + 14 * dayLength);
  await screen.showPage('kormex/outboundcalendar');
}

test("every week has seven days and begins on the site's first day of the week", async () => {
  await showCalendar('O');
  const rows = [...document.querySelectorAll('tr')];
  // Comparing the list of wrong rows with an empty one makes a failure show the rows themselves,
  // not just a count.
  expect(rows.filter(({ cells }) => cells.length !== 7)).toEqual([]);
  expect(screen.read('.calendarText')).toHaveLength(12);
  expect(screen.read('th').slice(0, 7).join()).toBe('MON,TUE,WED,THU,FRI,SAT,SUN');
  // First cells without a date are left out by the attribute selector. The weekday is read in UTC,
  // so the time zone of the test machine has no influence.
  const mondays = [...document.querySelectorAll<HTMLElement>('td:first-child[data-time]')];
  expect(mondays.filter(({ dataset }) => new Date(Number(dataset.time)).getUTCDay() !== 1)).toEqual([]);
});

test('after another traveller logs in, the calendar uses their language and the first day of the week of their site', async () => {
  // The setting is changed before the login, and 0 stands for Sunday here, as the expected header
  // starts with SO.
  screen.site.parameters.NORDMAIN.SITE_FIRST_DAY_OF_WEEK = 0;
  await screen.logInAs('KLENZ');
  await showCalendar('O');
  expect(screen.read('th').slice(0, 7).join()).toBe('SO,MO,DI,MI,DO,FR,SA');
});

// The air and rail values differ in each row, so a mix-up would show: RAIL with D1 and D2 expects
// 2, the rail value. The two MIXED rows differ only in the rail value, and the expected day
// changes from 0 to 1 with it.
test.each<[SearchType, air: string, rail: string, first: number]>([
  ['AIR', 'D1', 'H1', 1],
  ['AIR', 'H3', 'D2', 0],
  ['AIR', 'M2', 'D2', 31],
  ['RAIL', 'D1', 'D2', 2],
  ['MIXED', 'D1', 'H2', 0],
  ['MIXED', 'D1', 'H1', 1],
])('by %s with lead times of %s (air) and %s (rail), trips can begin in %i days', async (type, air, rail, first) => {
  const spans = { SITE_MIN_AVAIL_DATE_SPAN: air, SITE_TRAIN_MIN_AVAIL: rail };
  // Copies the current parameters and replaces only the two lead times, so that the calendar keeps
  // its other settings.
  sessionStorage.setObject('siteParameters', { ...screen.wrapper.getSiteParameters(), ...spans });
  screen.wrapper.setSearchType(type);
  await showCalendar('O');
  expect(getDayOffsets('td[data-time]:not(.past)')[0]).toBe(first);
  // The look of a day and its ability to be tapped are checked separately, because they are marked
  // by different attributes and must agree.
  expect(getDayOffsets('td[data-tap]:not([aria-disabled])')[0]).toBe(first);
});

test('a round trip takes two taps, and selecting a departure on the return day moves the return', async () => {
  await showCalendar('R');
  expect([
    getDayOffsets('.date-selectedFrom'),
    getDayOffsets('.date-fromTo'),
    getDayOffsets('.date-selectedTo'),
  ]).toEqual([[10], [11, 12, 13], [14]]);
  // The first tap sets the departure and keeps the calendar open. As day 14 was the return, the
  // return moves to day 20, six days later, and not by the original span of four days.
  tapDay(14);
  expect([getDayOffsets('.date-selectedFrom'), getDayOffsets('.date-selectedTo'), screen.opened]).toEqual([
    [14],
    [20],
    [],
  ]);
  expect(getDayOffsets('[aria-selected=true]')).toEqual([14, 20]);
  // Day 12 lies before the departure just chosen, so it becomes the new departure instead of a
  // return. Day 0 is unavailable and changes nothing, which leaves the calendar waiting for a
  // return.
  tapDay(12);
  tapDay(0);
  expect([getDayOffsets('.date-selectedFrom'), screen.opened]).toEqual([[12], []]);
  // A return on the day of departure is allowed, and this second valid tap opens the search page.
  tapDay(12);
  expect([readSelectedDays(), screen.opened]).toEqual([[12, 12], ['kormex/search']]);
});

test('one day is in the tab order, and the arrow keys move the focus from there across months', async () => {
  await showCalendar('O');
  const stops = (): number[] => getDayOffsets('td[tabindex="0"]');
  const press = (key: 'Left' | 'Right' | 'Up' | 'Down'): void => {
    // The cast only satisfies the type checker. At run time the name is built from the real key,
    // for example KC_ARROW_DOWN.
    const keyCode = vanto.DomEvent[`KC_ARROW_${key.toUpperCase() as 'LEFT'}`];
    // The event goes to the element that has the focus at that moment, so each press continues
    // from where the last one ended.
    document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { keyCode, bubbles: true }));
  };
  expect(stops()).toEqual([10]);
  document.querySelector<HTMLElement>('td[tabindex="0"]')?.focus();
  // Twelve weeks down lead from day 10 to day 94, and one step to the right to day 95.
  for (let week = 0; week < 12; week++) press('Down');
  press('Right');
  expect([stops(), getDayOffsets(':focus')]).toEqual([[95], [95]]);
  // Thirteen weeks up lead from day 95 to day 4. Three steps to the left reach day 1, and the
  // fourth has no effect because day 0 is unavailable.
  for (let week = 0; week < 13; week++) press('Up');
  press('Left');
  press('Left');
  press('Left');
  press('Left');
  expect([stops(), getDayOffsets(':focus')]).toEqual([[1], [1]]);
});

test('a one-way trip takes one tap, and tapping an unavailable day keeps the previous date', async () => {
  await showCalendar('O');
  tapDay(0);
  // The tap on day 0 still opens the search page, but with the earlier departure on day 10.
  expect([readSelectedDays(), screen.opened]).toEqual([[10, null], ['kormex/search']]);
  tapDay(1);
  expect([readSelectedDays(), screen.opened]).toEqual([
    [1, null],
    ['kormex/search', 'kormex/search'],
  ]);
  expect(getDayOffsets('.date-selectedFrom')).toEqual([1]);
});
