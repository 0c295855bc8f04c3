export const inDays = (days: number) => (): number => days;

export const daysAgo = (days: number) => (): number => Date.now() - days * 86_400_000;

/** A weekday, from 1 for Monday, of the week that comes so many weeks after this one. */
export const inWeeks = (weeks: number, weekday: number) => (): number =>
  7 * weeks + weekday - (new Date(Date.now()).getUTCDay() || 7);
