import type { CalendarDay } from './CalendarDay';

export interface CalendarWeek {
  days: CalendarDay[];
  indexInMonth: number;
  weekNumber: number;
  /** Position of the first day that is in another month than the week's first day; 0 when there is none. */
  overlappingDays: number;
  /** Keys of the months that hold the whole week, that begin in it and that end in it. */
  month?: string;
  monthStart?: string;
  monthEnd?: string;
}
