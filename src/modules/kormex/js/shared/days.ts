/**
 * A calendar day, as its noon by UTC in milliseconds: the same day wherever the phone wakes up. `readLocalTime`
 * gives a date to write.
 */
export type Day = number;

export const dayLength = 86_400_000;

/** The day that a date shows; today without one. */
export const findDay = (date = new Date()): Day => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 12);

/** By the phone's clock; the hour is "8" or "08", or "24" for any time of the day. */
export interface TripTime {
  day: Day;
  hour: string;
}

export const readClock = (date: Date): TripTime => ({ day: findDay(date), hour: String(date.getHours()) });
