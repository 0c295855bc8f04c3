export const inDays = (days: number) => (): number => days;

export const daysAgo = (days: number) => (): number => Date.now() - days * 86_400_000;

/**
 * Returns a function that calculates the number of days from today to a weekday. `weeks` is 0 for the current week and
 * negative for past weeks. `weekday` is 1 for Monday.
 */
export const inWeeksOnWeekday = (weeks: number, weekday: number) => (): number =>
  7 * weeks + weekday - (new Date(Date.now()).getUTCDay() || 7);
