import type { CalendarDay } from './CalendarDay';
import type { CalendarMonth } from './CalendarMonth';
import type { CalendarWeek } from './CalendarWeek';

/** The position of a day in the calendar's model. */
export interface DatePosition {
  weekIndex: number;
  dayInWeekIndex: number;
  week: CalendarWeek;
  day: CalendarDay;
  /** `monthIndex`, `weekInMonthIndex` and `month` are missing if the model contains only a part of the day's month. */
  monthIndex?: number;
  weekInMonthIndex?: number;
  month?: CalendarMonth;
}
