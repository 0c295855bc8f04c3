import { addDays } from './addDays';
import { defineDateMembers } from './members';
import { copyDate } from './toUtcDate';

/**
 * A week belongs to the year of its reference day, which is the Thursday in ISO weeks. For each supported first day of
 * the week (0 is Sunday), the function returns the number of days from a weekday to the reference day.
 */
const daysToReferenceDay: Record<number, ((weekDay: number) => number) | undefined> = {
  0: (weekDay) => 6 - weekDay,
  1: (weekDay) => 4 - (weekDay || 7),
  6: (weekDay) => 6 - ((weekDay + 1) % 7),
};

/** Methods that calculate with dates in local time or, for dates created by `toUtcDate`, in UTC. */
export const arithmetic = defineDateMembers({
  isSameDay(first?: Date | null, second?: Date | null): boolean {
    return !!first && !!second && this.dayDifference(first, second) === 0;
  },

  /** Returns the number of calendar days from one date to another, regardless of the time of day. */
  dayDifference(from: Date, to: Date): number {
    const toUtcMidnight = (date: Date): number =>
      new Date(0).setUTCFullYear(date.getFullYear(), date.getMonth(), date.getDate());
    return (toUtcMidnight(to) - toUtcMidnight(from)) / this.MS_IN_A_DAY;
  },

  /**
   * Returns the date with its time set to midnight. If it is midnight already, returns the same object instead of a
   * copy.
   */
  removeTime(date?: Date | null): Date | null {
    if (!date) return null;
    const midnight = copyDate(date);
    midnight.setHours(0, 0, 0, 0);
    return midnight.getTime() === date.getTime() ? date : midnight;
  },

  /**
   * Returns -1, 0 or 1 if the first date is before, equal to or after the second one. The time of day is ignored unless
   * `withTime` is true.
   */
  compare(first: Date, second: Date, withTime?: boolean): number {
    return Math.sign(withTime ? first.getTime() - second.getTime() : this.dayDifference(second, first));
  },

  getStartOfWeek(date: Date, firstDayOfWeek?: number | null): Date {
    const firstDay = firstDayOfWeek ?? vanto.utils.environment.Date.getFirstDayOfWeek();
    return addDays(date, -((date.getDay() - firstDay + 7) % 7));
  },

  /**
   * Returns the ISO week number if weeks start on Monday. If they start on Saturday or Sunday, week 1 is the week that
   * contains 1 January. Other first days aren't supported.
   */
  getWeekNumber(date: Date, firstDayOfWeek?: number | null): number | undefined {
    if (!vanto.utils.Type.isDate(date)) return;
    const firstDay = firstDayOfWeek ?? vanto.utils.environment.Date.getFirstDayOfWeek();
    const getDaysToReferenceDay = daysToReferenceDay[firstDay];
    if (!getDaysToReferenceDay) {
      this.$logError(this.INVALID_FIRST_DAY_OF_WEEK, [firstDay]);
      return;
    }
    return this.dayOfWeekNbrSinceStartOfYear(addDays(date, getDaysToReferenceDay(date.getDay())));
  },

  /** Returns 1 for the first seven days of the year, 2 for the next seven days, and so on. */
  dayOfWeekNbrSinceStartOfYear(date: Date): number {
    const start = copyDate(date);
    start.setMonth(0, 1);
    return 1 + Math.floor(this.dayDifference(start, date) / 7);
  },
});
