import type { CalendarMonths } from './CalendarMonth';
import type { CalendarWeek } from './CalendarWeek';

/** The months, weeks and days that a calendar shows. */
export interface CalendarModel {
  /** `startDate` and `endDate` are the first and the last day that is shown. */
  startDate: Date;
  endDate: Date;
  /** The seven days of the week in the order in which they are shown. `day` is 0 for Sunday. */
  daysOfWeek: { label: string; day: number }[];
  weeks: CalendarWeek[];
  /** `startWeekIndex` and `endWeekIndex` are the indexes of the first and the last visible week in `weeks`. */
  startWeekIndex: number;
  endWeekIndex: number;
  months: CalendarMonths;
  startMonthIndex: number;
  endMonthIndex: number;
  previousPageEnabled: boolean;
  nextPageEnabled: boolean;
  today: Date;
}
