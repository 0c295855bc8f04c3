import type { CalendarDay } from './CalendarDay';
import type { CalendarMonth } from './CalendarMonth';
import type { CalendarWeek } from './CalendarWeek';

/** Where a calendar shows a day. */
export interface DatePosition {
  weekIndex: number;
  dayInWeekIndex: number;
  week: CalendarWeek;
  day: CalendarDay;
  /** Absent for a day of a month that is not shown. */
  monthIndex?: number;
  weekInMonthIndex?: number;
  month?: CalendarMonth;
}
