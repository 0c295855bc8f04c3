import type { ServerDate } from '#kormex/records/ServerDate';
import { dayLength } from './days';
import { getTimestamp } from './getTimestamp';

/**
 * Whether the time `end`, plus a delay in minutes, has passed. If only the local time of `end` is known, as for a hotel
 * stay, another day must have passed.
 */
export const hasPassed = (end: ServerDate, delayInMinutes = 0): boolean =>
  getTimestamp(end) + (end.GMTDate ? 0 : dayLength) + delayInMinutes * 60_000 < Date.now();
