/*
 * Tests the calendar controller through its public interface, with the clock fixed at 15 October
 * 2025, 18:00. Each test opens its own calendar from settings and then reads the calendar data,
 * which the controller updates in place when a day is clicked, a key is pressed, the view is
 * navigated or update is called. Most expected values follow from that date, so moving the clock
 * changes them. One test also renders the data in a template, to see which cells a click redraws
 * and what a page can reach.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { create, isReachable } from '#test/vanto/templates/controllers';
import type { ChangeRecord } from '#vanto/utils/ChangeRecord';
import type { CalendarData } from '#vanto/widgets/calendar/CalendarData';
import type { CalendarDay } from '#vanto/widgets/calendar/CalendarDay';
import type { CalendarSettings } from '#vanto/widgets/calendar/CalendarSettings';

type Controller = vanto.widgets.calendar.CalendarController;
type PublicCalendar = vanto.widgets.calendar.ICalendarController;

const classpath = 'vanto.widgets.calendar.CalendarController';
/**
 * Months count from 0 in Date, so 9 is October. The same applies to month keys such as 9-2025.
 */
const october = (day: number, hour = 0): Date => new Date(2025, 9, day, hour);

beforeAll(async () => {
  await startFramework();
  await load(classpath);
  // Only Date is faked. Real timers keep running, so asynchronous loading can still finish.
  vi.useFakeTimers({ toFake: ['Date'], now: october(15, 18) });
});

/**
 * Returns both sides of one controller: the wrapper that a page gets, and the private object
 * behind it, which only serves to prove that pages cannot reach it.
 */
async function open(settings: Partial<CalendarSettings>): Promise<{ wrapper: PublicCalendar; controller: Controller }> {
  const created = await create(classpath, { initArgs: { settings } });
  return { wrapper: created.moduleCtrl, controller: created.moduleCtrlPrivate };
}

/** Returns the settings with which the application opens its calendar. */
const getCalendarSettings = (): Partial<CalendarSettings> => ({
  minValue: new Date(),
  maxValue: new Date(Date.now() + 31_536_000_000),
  startDate: new Date(),
  displayUnit: 'M',
  numberOfUnits: 12,
  firstDayOfWeek: 1,
  monthLabelFormat: 'MMMM',
  dayOfWeekLabelFormat: 'EEE',
});

/**
 * Uses local time and no padding, as in 2025-10-1. A missing date gives an empty string, so it can
 * be compared like the others.
 */
const text = (date?: Date | null): string =>
  date ? [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-') : '';

test('a calendar of twelve months contains every day once, and marks weekends, today and the selectable days', async () => {
  const { wrapper } = await open(getCalendarSettings());
  const { calendar } = wrapper.getData();
  expect(calendar.months.map(({ label }) => label).join()).toBe(
    'October,November,December,January,February,March,April,May,June,July,August,September',
  );
  expect(calendar.daysOfWeek.map(({ label, day }) => `${label}${day}`).join()).toBe(
    'Mon1,Tue2,Wed3,Thu4,Fri5,Sat6,Sun0',
  );
  expect([text(calendar.startDate), text(calendar.endDate)]).toEqual(['2025-10-1', '2026-9-30']);
  // The weeks run from Monday 29 September 2025 to Sunday 4 October 2026, which is 371 days or 53
  // whole weeks. The days outside the twelve months only fill up the first and last week.
  expect([calendar.startWeekIndex, calendar.endWeekIndex, calendar.weeks.length]).toEqual([0, 52, 53]);

  const days = calendar.weeks.flatMap((week) => week.days);
  days.forEach((day, index) => {
    // A day number above the length of the month carries over, so index 16 gives 45 September,
    // which is 15 October. Each day of the calendar is represented by its noon.
    const date = new Date(2025, 8, 29 + index, 12);
    expect(day.jsDate).toEqual(date);
    expect([day.label, !!day.isWeekend]).toEqual([String(date.getDate()), index % 7 > 4]);
    // Today is selectable although its noon lies before the minimum of 18:00, so the limit works
    // by day and not by time. The maximum, 15 October 2026, lies after the last day shown and
    // excludes nothing.
    expect(day.isSelectable).toBe(index >= 16);
    expect([!!day.isToday, !!day.isFirstOfMonth]).toEqual([index === 16, date.getDate() === 1]);
  });
  for (const month of calendar.months) {
    // A week at the edge of a month also contains days of its neighbor, so they are filtered out
    // before counting.
    const daysOfMonth = month.weeks.flatMap((week) => week.days).filter(({ monthKey }) => monthKey === month.monthKey);
    expect(daysOfMonth).toHaveLength(month.daysInMonth);
    expect(daysOfMonth.at(-1)?.isLastOfMonth).toBe(true);
  }
  expect(takeErrors()).toEqual([]);
});

test('a click on a day changes only that day and the previously selected one', async () => {
  const { wrapper } = await open({ ...getCalendarSettings(), value: october(20) });
  const { calendar } = wrapper.getData();
  // A set, because several paths lead from the calendar to a day, and the listener can be called more than once for the
  // same change.
  const changes = new Set<string>();
  // Joining turns undefined and null into an empty string. The trailing space in the expected
  // texts therefore means that the flag was emptied, not set to false.
  const fn = ({ dataHolder, dataName, newValue }: ChangeRecord): unknown =>
    changes.add([text((dataHolder as CalendarDay).jsDate), dataName, newValue].join(' '));
  vanto.utils.Json.addListener(calendar, null, { fn, scope: null }, false, true);
  const events: Record<string, Record<string, Record<string, { weekIndex: number }>>>[] = [];
  wrapper.$on({ update: (event: never) => events.push(event), scope: {} });

  // December 2025 starts on a Monday, so its second week is 8 to 14 December and the fourth day is
  // the 11th. That week begins 70 days after 29 September, hence week index 10.
  const tapped = calendar.months[2].weeks[1].days[3];
  wrapper.dateClick({ date: tapped.jsDate });
  expect([...changes]).toEqual(['2025-10-20 isSelected ', '2025-12-11 isSelected true']);
  const { oldValuePosition, newValuePosition } = events[0].properties.value;
  expect([oldValuePosition.weekIndex, newValuePosition.weekIndex]).toEqual([3, 10]);
  changes.clear();
  // 14 October lies before the minimum. After both calls the old day is deselected and no other
  // day has changed, so the 14th was not selected.
  wrapper.selectDay({ date: october(14) });
  wrapper.selectDay({});
  expect([...changes]).toEqual(['2025-12-11 isSelected ']);
});

test('a click on a day refreshes only two cells, and the page cannot access the controller itself', async () => {
  let page = {} as { moduleCtrl: PublicCalendar; data: CalendarData };
  Vanto.tplScriptDefinition({
    $classpath: 'sample.YearScript',
    $fields: {} as typeof page,
    $prototype: {
      $viewReady(): void {
        // Keeps the script instance, so that the test can later examine what is reachable from the
        // page.
        page = this;
      },
      pick(_event: unknown, day: CalendarDay): void {
        this.moduleCtrl.dateClick({ date: day.jsDate });
      },
    },
  });
  // Each day has a section of its own that is bound to the isSelected flag of that day. A change
  // of the flag therefore redraws one cell and not the whole calendar.
  const source = `{Template {$classpath: "sample.Year", $hasScript: true}}
    {macro main()}
      {foreach week in data.calendar.weeks}
        {foreach day in week.days}
          {section {type: "i", bindRefreshTo: [{inside: day, to: "isSelected"}], macro: {name: "cell", args: [day]}}/}
        {/foreach}
      {/foreach}
    {/macro}
    {macro cell(day)}
      <b {on click {fn: "pick", args: day}/}>\${day.label}\${day.isSelected ? "*" : ""}</b>
    {/macro}
  {/Template}`;
  // Supplies the source under the path that belongs to the class path sample.Year, so this has to
  // come before the template is loaded.
  vanto.core.DownloadMgr.loadFileContent('sample/Year.tpl', source);
  const div = document.body.appendChild(document.createElement('div'));
  const { wrapper: moduleCtrl, controller } = await open({ ...getCalendarSettings(), value: october(20) });
  Vanto.debug = false;
  await new Promise((fn) => Vanto.loadTemplate({ classpath: 'sample.Year', div, moduleCtrl }, { fn, scope: div }));
  Vanto.debug = true;

  const cells = [...div.querySelectorAll('i')];
  const before = cells.map((cell) => cell.firstElementChild);
  (before[50] as HTMLElement).click();
  // A refresh replaces the content of a section but keeps its element, so a cell counts as redrawn
  // if its first child is another node. Cell 50 is 18 November, and cell 21 is the previously
  // selected 20 October.
  const redrawn = cells.filter((cell, index) => cell.firstElementChild !== before[index]);
  expect([cells.length, redrawn.map(({ textContent }) => textContent?.trim())]).toEqual([371, ['20', '18*']]);
  expect(takeErrors()).toEqual([]);

  const container = div.firstElementChild as Element & { __moduleCtrl?: unknown };
  expect([container.__moduleCtrl === moduleCtrl, isReachable(controller, [page])]).toEqual([true, false]);
  // @ts-expect-error: the public interface does not declare this field
  expect(page.moduleCtrl._calendarData).toBeUndefined();
});

test('a month contains its weeks, its length and its position in the first and the last week', async () => {
  const { wrapper } = await open({ startDate: october(15), numberOfUnits: 1, firstDayOfWeek: 1 });
  const { calendar } = wrapper.getData();
  // The weeks and the first day are taken out, because the comparison covers all remaining fields.
  // October has two days of September before it and two of November after it, which leaves three
  // whole weeks out of five.
  const { weeks, firstOfMonth, ...month } = calendar.months[0];
  expect(month).toEqual({
    label: 'October 2025',
    monthKey: '9-2025',
    weeksInMonth: 5,
    wholeWeeksInMonth: 3,
    daysBeforeStartOfMonth: 2,
    daysInMonth: 31,
    daysAfterEndOfMonth: 2,
  });
  // The list of months also holds each month under its key, and both ways lead to the same object.
  expect([text(firstOfMonth), calendar.months['9-2025']]).toEqual(['2025-10-1', calendar.months[0]]);
  const [{ days: _, ...first }] = weeks;
  // The week from 29 September to 5 October belongs to two months. Its index 4 is the position in
  // September, which ends in it while October starts.
  expect(first).toEqual({
    indexInMonth: 4,
    weekNumber: 39,
    overlappingDays: 2,
    monthStart: '9-2025',
    monthEnd: '8-2025',
  });

  wrapper.navigate(null, { date: new Date(2025, 8, 20) });
  // The months are read again after navigating, because the calendar object stays the same but its
  // list is new.
  const [september] = calendar.months;
  expect([september.daysBeforeStartOfMonth, september.weeks[0].indexInMonth, september.weeks[0].month]).toEqual([
    ...[0, 0, '8-2025'],
  ]);
});

test('a calendar can show a number of weeks instead of months', async () => {
  const { wrapper } = await open({ displayUnit: 'W', numberOfUnits: 3, startDate: october(29, 9), firstDayOfWeek: 0 });
  const { calendar } = wrapper.getData();
  // The start moves back from Wednesday to Sunday and keeps its hour. Three weeks from 26 October
  // end on 15 November.
  expect([calendar.startDate, calendar.endDate]).toEqual([october(26, 9), new Date(2025, 10, 15, 9)]);
  // The list of weeks still covers whole months. It begins on 28 September, so the visible weeks
  // are 4 to 6.
  expect([calendar.startWeekIndex, calendar.endWeekIndex]).toEqual([4, 6]);
  expect(calendar.months.map(({ monthKey }) => monthKey)).toEqual(['9-2025', '10-2025']);
  expect([calendar.previousPageEnabled, calendar.nextPageEnabled]).toEqual([true, true]);
});

test('invalid settings are logged, and the calendar is built nevertheless', async () => {
  // The cast gets the invalid unit past the type checker. The calendar falls back to one month,
  // and the first day 7 comes out as 0, Sunday.
  const { wrapper } = await open({ displayUnit: 'Y' as 'M', numberOfUnits: 1, firstDayOfWeek: 7 });
  const { months, daysOfWeek } = wrapper.getData().calendar;
  expect([months.length, months[0].daysInMonth, daysOfWeek[0].day]).toEqual([1, 31, 0]);
  expect(takeErrors()).not.toEqual([]);
});

test('keys move the selected day and the visible month within the limits', async () => {
  const value = new Date(2026, 0, 31);
  const limits = { minValue: october(10, 15), maxValue: new Date(2026, 5, 30, 8) };
  const { wrapper } = await open({ ...limits, value, startDate: value, numberOfUnits: 1 });
  const { settings, calendar } = wrapper.getData();
  // Code 34 moves from 31 January to 28 February, the last day of the shorter month. Codes 39 and
  // 37 move by a day, 40 and 38 by a week. Code 33 then gives 28 January, so the original 31 is
  // not remembered. Codes 36 and 35 jump to the limits. Repeating 35 changes nothing but is still
  // handled, unlike 13.
  const moves = [34, 39, 40, 37, 38, 33, 36, 35, 35, 13].map((keyCode) => {
    const isCancelled = wrapper.keyevent({ keyCode });
    return `${isCancelled ? '' : 'not '}${text(settings.value)}`;
  });
  expect(moves).toEqual([
    ...['2026-2-28', '2026-3-1', '2026-3-8', '2026-3-7', '2026-2-28', '2026-1-28'],
    ...['2025-10-10', '2026-6-30', '2026-6-30', 'not 2026-6-30'],
  ]);
  expect([text(calendar.startDate), calendar.nextPageEnabled]).toEqual(['2026-6-1', false]);

  wrapper.navigate(null, { refDate: 'minValue' });
  // Navigation may leave the range: September is shown although the minimum is in October. Only
  // the flag for the previous page reports the limit.
  wrapper.navigate(null, { increment: -1, incrementUnit: 'M' });
  expect([text(calendar.startDate), calendar.previousPageEnabled]).toEqual(['2025-9-1', false]);
  expect(wrapper.getDatePosition(october(20))).toBeNull();
});

test('changed settings take effect together, at the next update', async () => {
  const { wrapper } = await open({ value: october(20), numberOfUnits: 1 });
  const { settings, calendar } = wrapper.getData();
  const { weeks } = calendar;
  let updates = 0;
  wrapper.$on({ update: () => updates++, scope: {} });
  const set = <K extends keyof CalendarSettings>(name: K, to: CalendarSettings[K]): unknown =>
    vanto.utils.Json.setValue(settings, name, to);
  set('numberOfUnits', 2);
  set('startDate', october(15, 3));
  set('numberOfUnits', 1);
  wrapper.update();
  // The number of units is back at 1 and the new start lies in the month already shown, so update
  // finds nothing to rebuild and raises no event.
  expect([updates, calendar.weeks === weeks]).toEqual([0, true]);

  // The selected 20 October is now too early and moves to the new minimum. With the maximum of 24
  // October below, no day is valid any more, and the value becomes null.
  set('minValue', october(25));
  wrapper.update();
  expect([updates, text(settings.value)]).toEqual([1, '2025-10-25']);
  set('maxValue', october(24));
  wrapper.update();
  expect(settings.value).toBeNull();
});
