import { copyDate } from './toUtcDate';

/**
 * Returns the date that is `days` days after the given one. The time of day stays the same, even if the clocks change
 * in between.
 */
export function addDays(date: Date, days: number): Date {
  const movedDate = copyDate(date);
  movedDate.setDate(movedDate.getDate() + days);
  return movedDate;
}
