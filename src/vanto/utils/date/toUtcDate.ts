const { prototype } = Date;
const utcMethods = {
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
 * Returns a copy of the date whose getters and setters, such as `getHours`, use UTC instead of local time. This also
 * works for times that local time skips when the clocks change.
 */
export const toUtcDate = (date: Date | number): Date => Object.assign(new Date(date), utcMethods);

/** Copies a date. If the original was created by `toUtcDate`, the methods of the copy use UTC, too. */
export const copyDate = (date: Date): Date =>
  date.getDate === prototype.getUTCDate ? toUtcDate(date) : new Date(date);
