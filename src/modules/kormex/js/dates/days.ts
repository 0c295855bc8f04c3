/**
 * A calendar day, stored as the timestamp of its noon in UTC. This way, it stays the same day when the phone changes
 * its time zone. To format it, convert it to a date with `readLocalTime`.
 *
 * TypeScript accepts any number as a `Day`, but not a `Day` as a number. So `day < Date.now()` is a type error.
 */
export interface Day {
  /** Only numbers have this method, so nothing else is accepted as a `Day`. */
  toFixed(): string;
}

export const dayLength = 86_400_000;

/** Returns the calendar day of a date in the phone's time zone. Without a date, returns today. */
export const getCalendarDay = (date = new Date()): Day =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 12);

export const addDays = (day: Day, count: number): Day => Number(day) + count * dayLength;

export const getLatestDay = (...days: Day[]): Day => Math.max(...days.map(Number));

/**
 * A day and an hour in the phone's time zone. The hour may be written as "8" or "08", and "24" means any time of the
 * day.
 */
export interface TripTime {
  day: Day;
  hour: string;
}

export const toTripTime = (date: Date): TripTime => ({ day: getCalendarDay(date), hour: String(date.getHours()) });
