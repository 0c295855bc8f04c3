import type { CalendarWeek } from './CalendarWeek';

export interface CalendarMonth {
  label: string;
  /** Number of the month from 0, "-" and the year. */
  monthKey: string;
  firstOfMonth: Date;
  /** All weeks with days of the month. */
  weeks: CalendarWeek[];
  weeksInMonth: number;
  wholeWeeksInMonth: number;
  daysBeforeStartOfMonth: number;
  daysInMonth: number;
  daysAfterEndOfMonth: number;
}

/** The months in order; each is also found under its key. */
export type CalendarMonths = CalendarMonth[] & { [monthKey: `${number}-${number}`]: CalendarMonth | undefined };
