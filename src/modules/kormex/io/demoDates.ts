const dayLength = 86_400_000;

/** The Monday on which the packaged answers of the demo play. */
export const demoDay = Date.UTC(2027, 0, 11);

/** How many days that is ago, by the phone's calendar. */
export function findDemoAge(): number {
  const today = new Date();
  return (Date.UTC(today.getFullYear(), today.getMonth(), today.getDate()) - demoDay) / dayLength;
}

/** Writes the dates of a packaged answer so many days later, each in its own form. Birthdays stay. */
export function moveDates(text: string, days: number): string {
  const move = (day: string | number): Date => new Date(new Date(day).getTime() + days * dayLength);
  /** "2027-01-11". */
  const writeDigits = (year: string, month: string, day: string): string =>
    move(`${year}-${month}-${day}`).toISOString().slice(0, 10);
  /** "Mon", "11", "Jan" and "2027". */
  const writeNames = (year: string, month: string, day: string): string[] =>
    move(`${day} ${month} ${year} 00:00:00 GMT`).toUTCString().split(/,? /);

  return text
    .replace(/(20\d\d)\/(\d\d)\/(\d\d)/g, (_, ...day) => writeDigits(day[0], day[1], day[2]).replaceAll('-', '/'))
    .replace(
      /"(20\d\d)([01]\d)([0-3]\d)(?=(\d{4})?")/g,
      (_, year, month, day) => `"${writeDigits(year, month, day).replaceAll('-', '')}`,
    )
    .replace(/\d{6}(?=","formatDateAsYYYYMMdd":"(\d{6}))/g, '$1')
    .replace(/new Date\((20\d\d),(\d+),(\d+)/g, (_, year, month, day) => {
      const date = move(Date.UTC(year, month, day));
      return `new Date(${date.getUTCFullYear()},${date.getUTCMonth()},${date.getUTCDate()}`;
    })
    .replace(/\w{3} (\w{3}) (\d\d) ([\d:]{8} GMT) (20\d\d)/g, (_, month, day, time, year) => {
      const [weekday, newDay, newMonth, newYear] = writeNames(year, month, day);
      return `${weekday} ${newMonth} ${newDay} ${time} ${newYear}`;
    })
    .replace(/(\w{3}) (\d\d?), (20\d\d)/g, (_, month, day, year) => {
      const [, newDay, newMonth, newYear] = writeNames(year, month, day);
      return `${newMonth} ${Number(newDay)}, ${newYear}`;
    })
    .replace(/":(\d{13})\b/g, (_, stamp) => `":${move(Number(stamp)).getTime()}`);
}
