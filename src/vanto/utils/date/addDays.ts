import { copyDate } from './toUtcDate';

/**
 * Returns the date that is `days` days after the given one. The time of day stays the same, even if the clocks change
 * in between.
 */
export function addDays(date: Date, days: number): Date {
  const moved = copyDate(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}
