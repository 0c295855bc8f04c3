import type { CalendarWeek } from './CalendarWeek';

export interface CalendarMonth {
  label: string;
  /** The number of the month and the year, such as "0-2025" for January 2025. */
  monthKey: string;
  firstOfMonth: Date;
  /** The weeks that contain days of the month. */
  weeks: CalendarWeek[];
  weeksInMonth: number;
  wholeWeeksInMonth: number;
  daysBeforeStartOfMonth: number;
  daysInMonth: number;
  daysAfterEndOfMonth: number;
}

/** The months in order. Each month is also stored under its key, such as "0-2025". */
export type CalendarMonths = CalendarMonth[] & { [monthKey: `${number}-${number}`]: CalendarMonth | undefined };
