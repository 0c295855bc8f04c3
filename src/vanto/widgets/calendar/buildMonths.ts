import { addDays } from '#vanto/utils/date/addDays';
import type { CalendarDay } from './CalendarDay';
import type { CalendarModel } from './CalendarModel';
import type { CalendarMonth, CalendarMonths } from './CalendarMonth';
import type { CalendarSettings } from './CalendarSettings';
import type { CalendarWeek } from './CalendarWeek';

/**
 * Whether a day is neither before `first` nor after `last`. Either limit can be missing. The time of day is ignored.
 */
export function isDayBetween(date: Date, first?: Date | null, last?: Date | null): boolean {
  const dates = vanto.utils.Date;
  return (!first || dates.compare(date, first) >= 0) && (!last || dates.compare(date, last) <= 0);
}

interface CalendarPeriod {
  /** `startDate` and `endDate` are the first and the last day that is shown. */
  startDate: Date;
  endDate: Date;
  /**
   * The calendar's model contains the weeks from `gridStart` up to `gridEnd`, so that every visible month is complete.
   */
  gridStart: Date;
  gridEnd: Date;
}

const firstOfMonth = (date: Date, months = 0): Date => new Date(date.getFullYear(), date.getMonth() + months, 1, 12);

/** The functions that determine which period a calendar shows, by the unit of the calendar: months (M) or weeks (W). */
export const periodGetters: Record<CalendarSettings['displayUnit'], (settings: CalendarSettings) => CalendarPeriod> = {
  M({ startDate, numberOfUnits, firstDayOfWeek }) {
    const start = firstOfMonth(startDate);
    const gridEnd = firstOfMonth(startDate, numberOfUnits);
    const gridStart = vanto.utils.Date.getStartOfWeek(start, firstDayOfWeek);
    return { startDate: start, endDate: addDays(gridEnd, -1), gridStart, gridEnd };
  },
  W({ startDate, numberOfUnits, firstDayOfWeek }) {
    const start = vanto.utils.Date.getStartOfWeek(startDate, firstDayOfWeek);
    const endDate = addDays(start, 7 * numberOfUnits - 1);
    const gridEnd = new Date(endDate);
    gridEnd.setMonth(endDate.getMonth() + 1, 1);
    const gridStart = vanto.utils.Date.getStartOfWeek(firstOfMonth(start), firstDayOfWeek);
    return { startDate: start, endDate, gridStart, gridEnd };
  },
};

const getMonthKey = (date: Date): `${number}-${number}` => `${date.getMonth()}-${date.getFullYear()}`;

function buildDay(date: Date, settings: CalendarSettings, today: Date): CalendarDay {
  const dates = vanto.utils.Date;
  const jsDate = new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12);
  const day: CalendarDay = {
    jsDate,
    label: dates.format(jsDate, settings.dateLabelFormat),
    monthKey: getMonthKey(jsDate),
    isSelectable: isDayBetween(jsDate, settings.minValue, settings.maxValue),
  };
  if (jsDate.getDay() === dates.SATURDAY || jsDate.getDay() === dates.SUNDAY) day.isWeekend = true;
  if (dates.isSameDay(jsDate, today)) day.isToday = true;
  if (dates.isSameDay(jsDate, settings.value)) day.isSelected = true;
  return day;
}

function buildWeek(firstDay: Date, settings: CalendarSettings, today: Date): CalendarWeek {
  const days = Array.from({ length: 7 }, (_, index) => buildDay(addDays(firstDay, index), settings, today));
  const week: CalendarWeek = {
    days,
    indexInMonth: 1 + Math.floor((firstDay.getDate() - 2) / 7),
    weekNumber: vanto.utils.Date.dayOfWeekNbrSinceStartOfYear(firstDay),
    overlappingDays: Math.max(
      days.findIndex(({ monthKey }) => monthKey !== days[0].monthKey),
      0,
    ),
  };
  for (const day of days) {
    if (day.jsDate.getDate() === 1) {
      day.isFirstOfMonth = true;
      week.monthStart = day.monthKey;
    }
    if (addDays(day.jsDate, 1).getDate() === 1) {
      day.isLastOfMonth = true;
      week.monthEnd = day.monthKey;
    }
  }
  if (week.overlappingDays === 0) week.month = days[0].monthKey;
  return week;
}

/** Builds the month that ends in the last of the given weeks. */
function buildMonth(builtWeeks: CalendarWeek[], { monthLabelFormat }: CalendarSettings): CalendarMonth {
  const lastWeek = builtWeeks[builtWeeks.length - 1];
  const { monthKey } = lastWeek.days[0];
  const weeks = builtWeeks.slice(builtWeeks.findIndex(({ monthStart }) => monthStart === monthKey));
  const daysBeforeStartOfMonth = weeks[0].overlappingDays;
  const daysAfterEndOfMonth = lastWeek.overlappingDays && 7 - lastWeek.overlappingDays;
  const firstDay = weeks[0].days[daysBeforeStartOfMonth].jsDate;
  return {
    label: vanto.utils.Date.format(firstDay, monthLabelFormat),
    monthKey,
    firstOfMonth: firstDay,
    weeks,
    weeksInMonth: weeks.length,
    wholeWeeksInMonth: weeks.length - Number(daysBeforeStartOfMonth > 0) - Number(daysAfterEndOfMonth > 0),
    daysBeforeStartOfMonth,
    daysInMonth: 7 * weeks.length - daysBeforeStartOfMonth - daysAfterEndOfMonth,
    daysAfterEndOfMonth,
  };
}

/** Builds the weeks from the start date up to the end date, and the months that are completely in them. */
export function buildMonths(
  start: Date,
  end: Date,
  settings: CalendarSettings,
  today: Date,
): Pick<CalendarModel, 'weeks' | 'months'> {
  const weeks: CalendarWeek[] = [];
  const months = [] as CalendarMonth[] as CalendarMonths;
  let month = start.getDate() === 1 ? start.getMonth() : null;
  for (let day = start; day < end; ) {
    weeks.push(buildWeek(day, settings, today));
    day = addDays(day, 7);
    if (day.getMonth() === month) continue;
    if (month !== null) {
      const builtMonth = buildMonth(weeks, settings);
      months.push(builtMonth);
      months[builtMonth.monthKey as `${number}-${number}`] = builtMonth;
    }
    month = day.getMonth();
  }
  return { weeks, months };
}
