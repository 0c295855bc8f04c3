import { dayLength } from '../js/shared/days';

/** The Monday on which the packaged answers of the demo play. */
export const demoDay = Date.UTC(2027, 0, 11);

/** How many days that is ago, by the phone's calendar. */
export function findDemoAge(): number {
  const today = new Date();
  return (Date.UTC(today.getFullYear(), today.getMonth(), today.getDate()) - demoDay) / dayLength;
}

/** Writes the dates of a packaged answer so many days later, each in its own form. Birthdays stay. */
export function moveDates(text: string, days: number): string {
  const move = (time: string): Date => new Date(Date.parse(time) + days * dayLength);
  /** "20270111", or with something between its parts. */
  const moveDigits = (year: string, month: string, day: string, mark = ''): string =>
    move(`${year}-${month}-${day}`).toISOString().slice(0, 10).replaceAll('-', mark);
  /** "Mon", "11", "Jan", "2027". */
  const moveNames = (year: string, month: string, day: string): string[] =>
    move(`${day} ${month} ${year} 00:00:00 GMT`).toUTCString().split(/,? /);

  return text
    .replace(/(20\d\d)\/(\d\d)\/(\d\d)/g, (_, year, month, day) => moveDigits(year, month, day, '/'))
    .replace(/"(20\d\d)([01]\d)([0-3]\d)(?=(\d{4})?")/g, (_, year, month, day) => `"${moveDigits(year, month, day)}`)
    .replace(/\d{6}(?=","formatDateAsYYYYMMdd":"(\d{6}))/g, '$1')
    .replace(/new Date\((20\d\d),(\d+),(\d+)/g, (_, year, month, day) => {
      const date = new Date(Date.UTC(year, month, Number(day) + days));
      return `new Date(${date.getUTCFullYear()},${date.getUTCMonth()},${date.getUTCDate()}`;
    })
    .replace(/\w{3} (\w{3}) (\d\d) ([\d:]{8} GMT) (20\d\d)/g, (_, oldMonth, oldDay, time, oldYear) => {
      const [weekday, day, month, year] = moveNames(oldYear, oldMonth, oldDay);
      return `${weekday} ${month} ${day} ${time} ${year}`;
    })
    .replace(/(\w{3}) (\d\d?), (20\d\d)/g, (_, oldMonth, oldDay, oldYear) => {
      const [, day, month, year] = moveNames(oldYear, oldMonth, oldDay);
      return `${month} ${Number(day)}, ${year}`;
    })
    .replace(/":(\d{13})\b/g, (_, time) => `":${Number(time) + days * dayLength}`);
}
