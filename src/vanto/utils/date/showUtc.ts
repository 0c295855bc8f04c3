const { prototype } = Date;
const utcFields = {
  getFullYear: prototype.getUTCFullYear,
  getMonth: prototype.getUTCMonth,
  getDate: prototype.getUTCDate,
  getDay: prototype.getUTCDay,
  getHours: prototype.getUTCHours,
  getMinutes: prototype.getUTCMinutes,
  getSeconds: prototype.getUTCSeconds,
  getMilliseconds: prototype.getUTCMilliseconds,
  setMonth: prototype.setUTCMonth,
  setDate: prototype.setUTCDate,
  setHours: prototype.setUTCHours,
};

/**
 * A date that answers by its UTC calendar, until it is copied. A local date with the same fields may not exist: clocks
 * skip an hour.
 */
export const showUtc = (date: Date | number): Date => Object.assign(new Date(date), utcFields);

/** A copy that answers by the same calendar. */
export const copyDate = (date: Date): Date => (date.getDate === prototype.getUTCDate ? showUtc(date) : new Date(date));
