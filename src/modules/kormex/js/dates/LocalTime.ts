/**
 * The local time of a place. Read it with methods such as `getHours()`, or format it. It isn't a point in time: its
 * timestamp may be wrong, so calling `getTime()` is a type error.
 */
export interface LocalTime extends Date {
  getTime(this: 'a point in time'): number;
  valueOf(this: 'a point in time'): number;
}
