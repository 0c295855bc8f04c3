import type { CalendarDay } from './CalendarDay';

export interface CalendarWeek {
  days: CalendarDay[];
  indexInMonth: number;
  weekNumber: number;
  /** If a new month begins within the week, the index of its first day in `days`. Otherwise 0. */
  overlappingDays: number;
  /**
   * `month` is the key of the month that contains the whole week, `monthStart` that of the month that begins in the
   * week, and `monthEnd` that of the month that ends in it.
   */
  month?: string;
  monthStart?: string;
  monthEnd?: string;
}
