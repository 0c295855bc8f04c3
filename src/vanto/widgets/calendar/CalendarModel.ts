import type { CalendarMonths } from './CalendarMonth';
import type { CalendarWeek } from './CalendarWeek';

/** What a calendar shows. */
export interface CalendarModel {
  /** First and last day shown. */
  startDate: Date;
  endDate: Date;
  /** The seven days of the week, the first one first; 0 is Sunday. */
  daysOfWeek: { label: string; day: number }[];
  weeks: CalendarWeek[];
  /** Positions of the weeks that hold the first and the last day shown. */
  startWeekIndex: number;
  endWeekIndex: number;
  months: CalendarMonths;
  startMonthIndex: number;
  endMonthIndex: number;
  previousPageEnabled: boolean;
  nextPageEnabled: boolean;
  today: Date;
}
