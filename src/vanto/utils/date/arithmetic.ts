import { addDays } from './addDays';
import { dateMembers } from './members';
import { copyDate } from './showUtc';

/** First day of the week to the days from a date to the one whose year its week belongs to. */
const daysToReference: Record<number, ((weekDay: number) => number) | undefined> = {
  0: (weekDay) => 6 - weekDay,
  1: (weekDay) => 4 - (weekDay || 7),
  6: (weekDay) => 6 - ((weekDay + 1) % 7),
};

/** All of these read the calendar that the date shows. */
export const arithmetic = dateMembers({
  isSameDay(first?: Date | null, second?: Date | null): boolean {
    return !!first && !!second && this.dayDifference(first, second) === 0;
  },

  /** Calendar days from one date to another, whatever the times of day. */
  dayDifference(from: Date, to: Date): number {
    const dayStart = (date: Date): number =>
      new Date(0).setUTCFullYear(date.getFullYear(), date.getMonth(), date.getDate());
    return (dayStart(to) - dayStart(from)) / this.MS_IN_A_DAY;
  },

  /** The date at midnight; the very same object when it is there already. */
  removeTime(date?: Date | null): Date | null {
    if (!date) return null;
    const midnight = copyDate(date);
    midnight.setHours(0, 0, 0, 0);
    return midnight.getTime() === date.getTime() ? date : midnight;
  },

  /** -1, 0 or 1 as the first is before, equal to or after the second; times of day count on request. */
  compare(first: Date, second: Date, withTime?: boolean): number {
    return Math.sign(withTime ? first.getTime() - second.getTime() : this.dayDifference(second, first));
  },

  getStartOfWeek(date: Date, firstDayOfWeek?: number | null): Date {
    const firstDay = firstDayOfWeek ?? vanto.utils.environment.Date.getFirstDayOfWeek();
    return addDays(date, -((date.getDay() - firstDay + 7) % 7));
  },

  /** With Monday as first day the ISO week; otherwise week 1 holds the first of January. */
  getWeekNumber(date: Date, firstDayOfWeek?: number | null): number | undefined {
    if (!vanto.utils.Type.isDate(date)) return;
    const firstDay = firstDayOfWeek ?? vanto.utils.environment.Date.getFirstDayOfWeek();
    const distance = daysToReference[firstDay];
    if (!distance) {
      this.$logError(this.INVALID_FIRST_DAY_OF_WEEK, [firstDay]);
      return;
    }
    return this.dayOfWeekNbrSinceStartOfYear(addDays(date, distance(date.getDay())));
  },

  /** 1 for the first seven days of the year, 2 for the next seven, and so on. */
  dayOfWeekNbrSinceStartOfYear(date: Date): number {
    const start = copyDate(date);
    start.setMonth(0, 1);
    return 1 + Math.floor(this.dayDifference(start, date) / 7);
  },
});
