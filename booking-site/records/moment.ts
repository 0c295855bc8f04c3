import type { ServerDate } from '#kormex/records/ServerDate';

const minute = 60_000;
const day = 24 * 60 * minute;

/** An instant, and what the clocks of its place show then, read as UTC; both in milliseconds. */
export interface Moment {
  instant: number;
  clock: number;
}

/** By time zone; making one takes far longer than using it. */
const formats = new Map<string, Intl.DateTimeFormat>();

function readClock(instant: number, timeZone: string): number {
  const format =
    formats.get(timeZone) ?? new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
  formats.set(timeZone, format);
  return Date.parse(`${format.format(instant)}Z`);
}

const momentOf = (instant: number, zone: string): Moment => ({ instant, clock: readClock(instant, zone) });

/** When the clocks of a place show that; read as UTC, in milliseconds. */
export function readMoment(clock: number, zone: string): Moment {
  const nearby = clock - (readClock(clock, zone) - clock);
  return { instant: clock - (readClock(nearby, zone) - nearby), clock };
}

/** So many days from today at a time of day ("08:30") of a place. */
export const findMoment = (days: number, time: string, zone: string): Moment =>
  readMoment(Math.floor(Date.now() / day) * day + days * day + Date.parse(`1970-01-01T${time}Z`), zone);

export const addMinutes = ({ instant }: Moment, minutes: number, zone: string): Moment =>
  momentOf(instant + minutes * minute, zone);

/** Which day it is, in a count of all days. */
export const countDays = (clock: number): number => Math.floor(clock / day);

/** "2027-03-05". */
export const writeIsoDay = (clock: number): string => new Date(clock).toISOString().slice(0, 10);

/** The day that is so many days from today: "2027-03-05". */
export const findDay = (days: number): string => writeIsoDay(Date.now() + days * day);

/** "08:30". */
export const writeHour = (clock: number): string => new Date(clock).toISOString().slice(11, 16);

/** "2027/03/05 08:30:00 GMT+0000". */
export const writeClock = (clock: number): string =>
  `${new Date(clock).toISOString().slice(0, 19).replaceAll('-', '/').replace('T', ' ')} GMT+0000`;

export function writeDate({ instant, clock }: Moment): ServerDate {
  const date = new Date(clock);
  const digits = date.toISOString().replace(/\D/g, '');
  const time = `${date.getUTCHours()},${date.getUTCMinutes()},0`;
  return {
    date: writeClock(clock),
    timeStamp: clock,
    GMTDate: writeClock(instant),
    GMTTimeStamp: instant,
    formatDateAsYYYYMM: digits.slice(0, 6),
    formatDateAsYYYYMMdd: digits.slice(0, 8),
    formatDateTimeAsYYYYMMddHHMM: digits.slice(0, 12),
    formatTimeAsHHMM: digits.slice(8, 12),
    json: `new Date(${date.getUTCFullYear()},${date.getUTCMonth()},${date.getUTCDate()},${time})`,
    jsonForTime: `new Date(1970,0,1,${time})`,
  };
}

/** A day without a place, such as the last one for an approval. */
export const writeDay = (moment: Moment): ServerDate => ({ ...writeDate(moment), GMTDate: null, GMTTimeStamp: -1 });

/** The beginning of a day ("2027-03-05") in the site's own document: "Mar 5, 2027 12:00:00 AM". */
export function writeMidnight(day: string): string {
  const [, date, month, year] = new Date(day).toUTCString().split(' ');
  return `${month} ${Number(date)}, ${year} 12:00:00 AM`;
}
