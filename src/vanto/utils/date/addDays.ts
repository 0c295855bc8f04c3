import { copyDate } from './showUtc';

/** The same time of day so many days later, also across a change of the clocks. */
export function addDays(date: Date, days: number): Date {
  const moved = copyDate(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}
