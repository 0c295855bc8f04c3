import { dayLength } from '#kormex/js/dates/days';

/** The date that counts as today in the packaged responses of the demo. */
export const demoDay = Date.UTC(2027, 0, 11);

/** Returns the number of days from `demoDay` to today, by the phone's calendar. */
export function getDaysSinceDemoDay(): number {
  const today = new Date();
  return (Date.UTC(today.getFullYear(), today.getMonth(), today.getDate()) - demoDay) / dayLength;
}

/**
 * Moves the dates in a packaged response by a number of days, and preserves the format of each. Dates before the year
 * 2000, such as dates of birth, don't change.
 */
export function moveDates(text: string, days: number): string {
  const move = (time: string): Date => new Date(Date.parse(time) + days * dayLength);
  /** Moves a date and formats it like "20270112" or, if `separator` is "/", like "2027/01/12". */
  const moveNumericDate = (year: string, month: string, day: string, separator = ''): string =>
    move(`${year}-${month}-${day}`).toISOString().slice(0, 10).replaceAll('-', separator);
  /** Moves a date with a month name, and returns its parts, such as "Mon", "11", "Jan" and "2027". */
  const moveNamedDate = (year: string, month: string, day: string): string[] =>
    move(`${day} ${month} ${year} 00:00:00 GMT`).toUTCString().split(/,? /);

  return text
    .replace(/(20\d\d)\/(\d\d)\/(\d\d)/g, (_, year, month, day) => moveNumericDate(year, month, day, '/'))
    .replace(
      /"(20\d\d)([01]\d)([0-3]\d)(?=(\d{4})?")/g,
      (_, year, month, day) => `"${moveNumericDate(year, month, day)}`,
    )
    .replace(/\d{6}(?=","formatDateAsYYYYMMdd":"(\d{6}))/g, '$1')
    .replace(/new Date\((20\d\d),(\d+),(\d+)/g, (_, year, month, day) => {
      const date = new Date(Date.UTC(year, month, Number(day) + days));
      return `new Date(${date.getUTCFullYear()},${date.getUTCMonth()},${date.getUTCDate()}`;
    })
    .replace(/\w{3} (\w{3}) (\d\d) ([\d:]{8} GMT) (20\d\d)/g, (_, oldMonth, oldDay, time, oldYear) => {
      const [weekday, day, month, year] = moveNamedDate(oldYear, oldMonth, oldDay);
      return `${weekday} ${month} ${day} ${time} ${year}`;
    })
    .replace(/(\w{3}) (\d\d?), (20\d\d)/g, (_, oldMonth, oldDay, oldYear) => {
      const [, day, month, year] = moveNamedDate(oldYear, oldMonth, oldDay);
      return `${month} ${Number(day)}, ${year}`;
    })
    .replace(/":(\d{13})\b/g, (_, time) => `":${Number(time) + days * dayLength}`);
}
