import { readLocalTime } from './readLocalTime';

/**
 * Returns the number of calendar days between two moments, each in the local time of its place. The number is negative
 * if the second moment is on an earlier day.
 */
export const countDays = (from: string | number, to: string | number): number =>
  vanto.utils.Date.dayDifference(readLocalTime(from), readLocalTime(to));
