import { readLocalTime } from '#kormex/records/readLocalTime';

/** Calendar days from one moment to a later one, each by the clocks of its place. */
export const countDays = (from: string | number, to: string | number): number =>
  vanto.utils.Date.dayDifference(readLocalTime(from), readLocalTime(to));
