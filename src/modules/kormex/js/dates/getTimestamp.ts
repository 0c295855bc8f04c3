import type { ServerDate } from '#kormex/records/ServerDate';

/**
 * Returns a date as a UTC timestamp in milliseconds. If the UTC time isn't known, returns the local time as if it were
 * UTC.
 */
export const getTimestamp = ({ GMTTimeStamp, timeStamp }: ServerDate): number =>
  GMTTimeStamp > 0 ? GMTTimeStamp : timeStamp;
