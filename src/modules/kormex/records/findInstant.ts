import type { ServerDate } from './ServerDate';

/** The real moment; without it, what the clocks of the place show. */
export const findInstant = ({ GMTTimeStamp, timeStamp }: ServerDate): number =>
  GMTTimeStamp > 0 ? GMTTimeStamp : timeStamp;
