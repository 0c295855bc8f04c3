/*
 * Checks how dates are written by pattern, read from typed text, and counted in days and weeks.
 * The clock is fixed, because reading fills in missing parts from the current date. The language
 * is global and no test sets it back, so a test runs in the language chosen last unless it sets
 * its own.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { DateParsingOptions } from '#vanto/utils/date/DateParsingOptions';
import { toUtcDate } from '#vanto/utils/date/toUtcDate';

/**
 * Months count from 0 in this constructor, so this is 5 March.
 */
const thursday = new Date(2015, 2, 5, 9, 7, 0);
const setLanguage = (locale: string): Promise<unknown> =>
  new Promise((resolve) => vanto.core.environment.Environment.setLanguage(locale, resolve));

beforeAll(async () => {
  // Just `Date` is faked. Timers stay real, so that waiting and loading still work.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 5, 14, 30) });
  await startFramework();
  await load('vanto.utils.Date');
});
afterAll(() => {
  vi.useRealTimers();
});

test('format writes a date according to a pattern', () => {
  // Cases without a date of their own use `thursday`. `U` writes nothing itself but turns the
  // whole text into capitals, wherever it stands in the pattern. A doubled quote gives one quote,
  // both inside and outside quoted text.
  const cases: [pattern: string, text: string, date?: Date][] = [
    ['EEE dd MMM yyy', 'Thu 05 Mar 2015'],
    ['EEEE d MMMM yyyyy', 'Thursday 5 March 02015'],
    ['E EE M MM d/M/y yy', 'T Th 3 03 5/3/15 15'],
    ['yyyy/MM/dd HH:mm:ss', '2015/03/05 09:07:00'],
    ['hhh:mmm hh a', '9:7 09 AM'],
    ['hh h a', '12 12 AM', new Date(2015, 2, 5, 0, 30)],
    ['hh a H', '12 PM 12', new Date(2015, 2, 5, 12)],
    ['h a HH', '9 PM 21', new Date(2015, 2, 5, 21)],
    ['y', '05', new Date(2005, 0, 1)],
    ['dIyy', '5MAR15'],
    ['UEEE dd MMM', 'THU 05 MAR'],
    ['dd MMM yy UU:mm', '05 MAR 15 :07'],
    ["'at' HH:mm", 'at 09:07'],
    ["HH 'o''clock'", "09 o'clock"],
    ["dd''MM d'x'd", "05'03 5x5"],
    ["yyyy'年'M月d日", '2015年3月5日'],
    ['G', '##NOT_SUPPORTED##'],
    ['Q', 'true'],
    ['', ''],
  ];
  // This added pattern letter yields 'true' if the formatter hands over the very same date object,
  // not a copy.
  vanto.utils.Date.formatPatterns.Q = (date) => String(date === thursday);
  for (const [pattern, text, date = thursday] of cases) expect(vanto.utils.Date.format(date, pattern)).toBe(text);
  expect(vanto.utils.Date.format(thursday, () => 'dd')).toBe('05');
  // Dates that cannot be written give an empty text, and no error is logged.
  for (const date of [null, new Date(Number.NaN), '2015/03/05']) {
    expect(vanto.utils.Date.format(date as Date, 'dd')).toBe('');
  }
  expect(takeErrors()).toEqual([]);
});

test('format can write a date in UTC', () => {
  for (const hour of [0, 1, 2, 3, 12, 23]) {
    // Clocks change on this day in Europe, but not in UTC.
    const date = new Date(Date.UTC(2015, 2, 29, hour, 30));
    // The last argument selects UTC. Shifting the date by the local offset instead could land in
    // the hour that is skipped when clocks change.
    const text = vanto.utils.Date.format(date, 'EEE dd MMM yyyy HH:mm', true);
    expect(text).toBe(`Sun 29 Mar 2015 ${String(hour).padStart(2, '0')}:30`);
  }
});

test('a faulty pattern is logged only once', () => {
  // The second round must give the same texts but add no messages.
  for (const _ of [1, 2]) {
    // `d` still gives 5, the unknown `e` becomes the marker, and the rest of the pattern is
    // written as usual.
    expect(vanto.utils.Date.format(thursday, 'dd de MMM')).toBe('05 5##PATTERN_ERROR## Mar');
    expect(vanto.utils.Date.format(thursday, "dd 'x")).toBe('05 x');
  }
  expect(vanto.utils.Date.format(thursday, 5 as never)).toBe('');
  expect(takeErrors()).toEqual([
    'Following pattern e is not defined for this formatter: dd de MMM',
    "Unfinished litteral in this formatter: dd 'x",
    'Application config format can only be a string or a function',
  ]);
});

test('the names of days and months follow a change of the language immediately', async () => {
  const write = (): string => vanto.utils.Date.format(thursday, 'EEE dd MMM yyyy, EEEE MMMM');
  // The last entry follows German but expects English names, so a language without names of its
  // own falls back to English and not to the language before it.
  const cases = {
    en_US: 'Thu 05 Mar 2015, Thursday March',
    fr_FR: 'Jeu 05 Mar 2015, Jeudi Mars',
    ja_JP: '木 05 3月 2015, 木曜日 3月',
    he_IL: 'ה 05 מרץ 2015, חמישי מרץ',
    ru_RU: 'чт 05 мар 2015, четверг март',
    th_TH: 'พฤ. 05 มีน 2015, วันพฤหัสบดี มีนาคม',
    de_DE: 'Do 05 Mär 2015, Donnerstag März',
    lt_LT: 'Thu 05 Mar 2015, Thursday March',
  };
  for (const [locale, names] of Object.entries(cases)) {
    await setLanguage(locale);
    expect(write()).toBe(names);
  }
});

test.each(['fr_FR', 'ar_SA', 'cs_CZ', 'nl_NL'])(
  'all days of the week and all months have different short names in %s',
  async (locale) => {
    await setLanguage(locale);
    // 2016 is a leap year, so 366 days cover all of it. Days beyond the end of January run on into
    // the next months: day 32 is 1 February.
    const dates = Array.from({ length: 366 }, (_date, day) => new Date(2016, 0, day + 1));
    const count = (pattern: string): number =>
      new Set(dates.map((date) => vanto.utils.Date.format(date, pattern))).size;
    // Two equal short names would make a set smaller than 7 or 12.
    expect([count('EEE'), count('MMM')]).toEqual([7, 12]);
  },
);

// The fixed clock says 5 March 2026, 14:30. A lone day, a lone month or an offset keeps the time
// of day, while a fuller date starts at midnight. A day and month without a year mean the next
// such date: 5/3 is today, but 5/2 is already over and falls in 2027.
test('interpret reads dates in the forms that people type', () => {
  // Null stands for text that cannot be read. Offsets work up to 365 days, as +366 is refused.
  // Two-digit years reach ten years ahead, so 36 is 2036 and 37 is 1937; a text of just month and
  // year does not follow this, and 12/40 is 2040.
  const cases: [text: string, date: string | null, options?: DateParsingOptions][] = [
    ['15', '2026-3-15 14:30'],
    ['0', null],
    ['32', null],
    ['+3', '2026-3-8 14:30'],
    ['+3', '2020-1-4 0:00', { referenceDate: new Date(2020, 0, 1) }],
    ['-365', '2025-3-5 14:30'],
    ['+366', null],
    ['10JAN/+3', '2027-1-13 0:00'],
    ['10jan2026/+3', '2026-1-13 0:00'],
    ['JAN', '2026-1-1 14:30'],
    ['mar', '2026-3-5 14:30'],
    ['ABC', null],
    ['5/3', '2026-3-5 0:00'],
    ['5/2', '2027-2-5 0:00'],
    ['05/03/15', '2015-3-5 0:00'],
    ['05/03/36', '2036-3-5 0:00'],
    ['05/03/37', '1937-3-5 0:00'],
    ['0503', '2026-3-5 0:00'],
    ['050315', '2015-3-5 0:00'],
    [' 5 mar 2015 ', '2015-3-5 0:00'],
    ['5MAR2015', '2015-3-5 0:00'],
    ['JAN 2027', '2027-1-1 0:00'],
    ['03/05/2015', '2015-3-5 0:00', { isDateBeforeMonth: false }],
    ['3/0515', '2015-3-5 0:00', { isDateBeforeMonth: false }],
    ['31/04/2015', null],
    ['29/02/2015', null],
    ['10/05/JAN', null],
    ['5_3', null],
    ['5 March', null],
    ['', null],
    [15 as never, null],
    ['012015', '2015-1-1 0:00', { isMonthYear: true }],
    ['01/2015', '2015-1-1 0:00', { isMonthYear: true }],
    ['JAN 15', '2015-1-1 0:00', { isMonthYear: true }],
    ['12/40', '2040-12-1 0:00', { isMonthYear: true }],
    ['201501', '2015-1-1 0:00', { isMonthYear: true, yearBeforeMonth: true }],
    ['01/12/40', '1940-12-1 0:00'],
    ['05-03-2015', '2015-3-5 0:00', { inputPattern: 'dd/MM/yyyy' }],
    ['03/05/2015', '2015-3-5 0:00', { inputPattern: ['yyyy MM', 'MM/dd/yyyy'] }],
    ['05 mar 2015', '2015-3-5 0:00', { outputPattern: 'dd MMM yyyy' }],
    ['5/3/2015', '2015-3-5 0:00', { inputPattern: 'dd/MM/yyyy' }],
    ['01-02', '2026-1-2 0:00', { inputPattern: 'MM/dd' }],
    ['tomorrow', '2026-3-6 0:00', { inputPattern: () => new Date(2026, 2, 6) }],
    [' ', '2026-3-6 0:00', { inputPattern: (typed) => typed === '' && new Date(2026, 2, 6) }],
  ];
  for (const [text, expected, options] of cases) {
    const date = vanto.utils.Date.interpret(text, options);
    const fields = date && vanto.utils.Date.format(date, 'yyyy-M-d H:mm');
    // The typed text serves as the message, so a failure names its case.
    expect(fields, text).toBe(expected);
  }
  expect(takeErrors()).toEqual([]);

  // A faulty input pattern is logged and then ignored. The text is still read by the general
  // rules, with the day before the month.
  for (const inputPattern of ['dd/MM/dd', 'MM/MMM/yyyy', 5 as never]) {
    expect(vanto.utils.Date.interpret('05/03/2015', { inputPattern })).toEqual(new Date(2015, 2, 5));
  }
  expect(takeErrors()).toEqual([
    'Invalid pattern in inputPattern property definition: dd/MM/dd year, month or day is duplicated',
    'Invalid pattern in inputPattern property definition: MM/MMM/yyyy year, month or day is duplicated',
    'Defined pattern : 5 inputPattern can only be a string, a function or an array of strings and/or functions',
  ]);
});

test('interpret reads the dates that format writes, in the language and pattern of several countries', async () => {
  const day = new Date(2015, 2, 5);
  const patterns = {
    en_US: 'MM/dd/yyyy',
    fr_FR: 'dd/MM/yyyy',
    de_DE: 'dd.MM.yyyy',
    ja_JP: 'yyyy-MM-dd',
    ru_RU: 'd M yy',
  };
  for (const [locale, pattern] of Object.entries(patterns)) {
    await setLanguage(locale);
    // The second pattern writes the month as a short name in capitals, such as 05 MAR 2015 in
    // English, so reading it back depends on the names of the current language.
    for (const inputPattern of [pattern, 'dd I yyyy']) {
      const text = vanto.utils.Date.format(day, inputPattern);
      expect(vanto.utils.Date.interpret(text, { inputPattern })).toEqual(day);
    }
  }
});

test('interpretTime reads times in the forms that people type', () => {
  // Bare digits are split into hours and minutes: 930 is 9:30, and 25, which is no valid hour,
  // becomes 2:05. In the same way, 75 is too large for minutes and turns into 7 minutes and 5
  // seconds. 24:00 means midnight, but 25:00 is refused.
  const cases: Record<string, string | null> = {
    '1030': '10:30:00',
    '10:30': '10:30:00',
    '10h30': '10:30:00',
    '10H30': '10:00:00',
    '7': '07:00:00',
    '7pm': '19:00:00',
    '7 P.M.': '19:00:00',
    '12am': '00:00:00',
    '12pm': '12:00:00',
    '24:00': '00:00:00',
    '25:00': null,
    '10:30:45pm': '22:30:45',
    '10:75': '10:07:05',
    '930': '09:30:00',
    '9305': null,
    '25': '02:05:00',
    abc: null,
    '': null,
  };
  for (const [text, expected] of Object.entries(cases)) {
    const time = vanto.utils.Date.interpretTime(text);
    expect(time && vanto.utils.Date.format(time, 'HH:mm:ss'), text).toBe(expected);
  }
});

test('days and weeks are counted by calendar dates, not by hours', () => {
  const dates = vanto.utils.Date;
  // Months count from 1 in this helper, unlike in the `Date` constructor.
  const day = (year: number, month: number, date: number, hours = 0, minutes = 0): Date =>
    new Date(year, month - 1, date, hours, minutes);
  // Two minutes apart, but on different dates, so the difference is 1.
  expect(dates.dayDifference(day(2015, 3, 1, 23, 59), day(2015, 3, 2, 0, 1))).toBe(1);
  expect(dates.dayDifference(day(2015, 12, 1), day(2015, 1, 1, 12))).toBe(-334);
  expect(dates.isSameDay(day(2015, 3, 1, 1), day(2015, 3, 1, 23))).toBe(true);
  expect(dates.isSameDay(null, day(2015, 3, 1))).toBe(false);

  const midnight = day(2015, 3, 1);
  // A date that is already at midnight is returned itself, not as a copy.
  expect(dates.removeTime(midnight)).toBe(midnight);
  expect(dates.removeTime(day(2015, 3, 1, 10))).toEqual(midnight);
  // The `Date` constructor takes a numeric year of 50 as 1950, so the early date is made from a
  // string, and `removeTime` has to keep its year.
  const early = new Date('0050-03-01T10:00');
  expect([dates.removeTime(early)?.getFullYear(), dates.isSameDay(early, day(1950, 3, 1))]).toEqual([50, false]);
  expect(dates.compare(day(2015, 3, 1, 10), day(2015, 3, 1, 8))).toBe(0);
  expect(dates.compare(day(2015, 3, 1, 10), day(2015, 3, 1, 8), true)).toBe(1);
  expect(dates.compare(day(2015, 2, 28, 10), day(2015, 3, 1, 8))).toBe(-1);

  // 8 March 2015 is a Sunday, so a week from Monday began six days earlier. The time of day is
  // kept. Without a first day, weeks start on Sunday.
  expect(dates.getStartOfWeek(day(2015, 3, 8, 10), dates.MONDAY)).toEqual(day(2015, 3, 2, 10));
  expect(dates.getStartOfWeek(day(2015, 3, 8))).toEqual(day(2015, 3, 8));
  // With Monday as first day, the days around New Year can belong to a week of the other year.
  // With Sunday or Saturday, week 1 is the one containing 1 January, so the next Sunday or
  // Saturday starts week 2.
  const weeks: [date: Date, firstDay: number, week: number | undefined][] = [
    [day(2021, 1, 4, 23), dates.MONDAY, 1],
    [day(2020, 12, 31), dates.MONDAY, 53],
    [day(2016, 1, 1), dates.MONDAY, 53],
    [day(2018, 12, 31), dates.MONDAY, 1],
    [day(2016, 1, 2), dates.SUNDAY, 1],
    [day(2016, 1, 3), dates.SUNDAY, 2],
    [day(2016, 1, 2), dates.SATURDAY, 2],
    [day(2016, 1, 1), 3, undefined],
  ];
  for (const [date, firstDay, week] of weeks) expect(dates.getWeekNumber(date, firstDay)).toBe(week);
  expect(takeErrors()).toEqual(['Invalid first day of week. Received: 3 while allowed values are: 0, 1, 6.']);
  // The result counts blocks of seven days from 1 January: day 7 is still in the first, and day 8
  // opens the second.
  expect(dates.dayOfWeekNbrSinceStartOfYear(day(2015, 1, 7, 23))).toBe(1);
  expect(dates.dayOfWeekNbrSinceStartOfYear(day(2015, 1, 8))).toBe(2);
});

test('calculations use UTC for a date whose getters return UTC values', () => {
  const dates = vanto.utils.Date;
  // In the time zone of the tests, it is still 2023.
  const newYear = toUtcDate(Date.UTC(2024, 0, 1, 0, 30));
  expect(dates.removeTime(newYear)?.toJSON()).toBe('2024-01-01T00:00:00.000Z');
  // The shortened date must itself keep returning UTC values, or this comparison would mix two
  // calendars.
  expect(dates.isSameDay(dates.removeTime(newYear), newYear)).toBe(true);
  // 1 January 2024 is a Monday and starts week 1. The local date, a Sunday in 2023, would give
  // week 52.
  expect(dates.getWeekNumber(newYear, dates.MONDAY)).toBe(1);
  expect(dates.dayOfWeekNbrSinceStartOfYear(newYear)).toBe(1);
  expect(dates.getStartOfWeek(newYear, dates.SUNDAY).toJSON()).toBe('2023-12-31T00:30:00.000Z');
});
