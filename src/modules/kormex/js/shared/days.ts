/**
 * A calendar day, as its noon by UTC in milliseconds: the same day wherever the phone wakes up. `readLocalTime`
 * gives a date to write.
 */
export type Day = number;

export const dayLength = 86_400_000;

/** The day that a date shows; today without one. */
export const findDay = (date = new Date()): Day => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 12);
