import type { ServerDate } from '#kormex/records/ServerDate';

const minute = 60_000;
const day = 24 * 60 * minute;

/**
 * A moment in time. `instant` is its timestamp in milliseconds. `clock` is the local time of a place at that moment,
 * converted to a timestamp as if it were UTC.
 */
export interface Moment {
  instant: number;
  clock: number;
}

/** The date formats by time zone. They are cached because creating one takes far longer than using it. */
const formats = new Map<string, Intl.DateTimeFormat>();

function getLocalTime(instant: number, timeZone: string): number {
  const format =
    formats.get(timeZone) ?? new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' });
  formats.set(timeZone, format);
  return Date.parse(`${format.format(instant)}Z`);
}

const createMoment = (instant: number, zone: string): Moment => ({ instant, clock: getLocalTime(instant, zone) });

/**
 * Returns the moment at which clocks in a time zone show the given local time. `clock` is that time, converted to a
 * timestamp as if it were UTC.
 */
export function getMomentAtLocalTime(clock: number, zone: string): Moment {
  const estimatedInstant = clock - (getLocalTime(clock, zone) - clock);
  return { instant: clock - (getLocalTime(estimatedInstant, zone) - estimatedInstant), clock };
}

/** Returns the moment that is the given number of days from today, at a local time such as "08:30". */
export const getMomentInDays = (days: number, time: string, zone: string): Moment =>
  getMomentAtLocalTime(Math.floor(Date.now() / day) * day + days * day + Date.parse(`1970-01-01T${time}Z`), zone);

export const addMinutes = ({ instant }: Moment, minutes: number, zone: string): Moment =>
  createMoment(instant + minutes * minute, zone);

/** Returns the number of days from 1 January 1970 to the date of a timestamp. */
export const getDayNumber = (clock: number): number => Math.floor(clock / day);

/** Formats the date of a timestamp, such as "2027-03-05". */
export const formatIsoDate = (clock: number): string => new Date(clock).toISOString().slice(0, 10);

/** Returns the date that is the given number of days from today, such as "2027-03-05". */
export const getDateInDays = (days: number): string => formatIsoDate(Date.now() + days * day);

/** Formats the time of day of a timestamp, such as "08:30". */
export const formatTime = (clock: number): string => new Date(clock).toISOString().slice(11, 16);

/** Formats a timestamp as a date and time, such as "2027/03/05 08:30:00 GMT+0000". */
export const formatDateTime = (clock: number): string =>
  `${new Date(clock).toISOString().slice(0, 19).replaceAll('-', '/').replace('T', ' ')} GMT+0000`;

export function createDateRecord({ instant, clock }: Moment): ServerDate {
  const date = new Date(clock);
  const digits = date.toISOString().replace(/\D/g, '');
  const time = `${date.getUTCHours()},${date.getUTCMinutes()},0`;
  return {
    date: formatDateTime(clock),
    timeStamp: clock,
    GMTDate: formatDateTime(instant),
    GMTTimeStamp: instant,
    formatDateAsYYYYMM: digits.slice(0, 6),
    formatDateAsYYYYMMdd: digits.slice(0, 8),
    formatDateTimeAsYYYYMMddHHMM: digits.slice(0, 12),
    formatTimeAsHHMM: digits.slice(8, 12),
    json: `new Date(${date.getUTCFullYear()},${date.getUTCMonth()},${date.getUTCDate()},${time})`,
    jsonForTime: `new Date(1970,0,1,${time})`,
  };
}

/** Creates the record of a date without its time in GMT, such as the last day for an approval. */
export const createDayRecord = (moment: Moment): ServerDate => ({
  ...createDateRecord(moment),
  GMTDate: null,
  GMTTimeStamp: -1,
});

/**
 * Formats the start of a day for the document that describes a trip plan. For example, "2027-03-05" becomes "Mar 5,
 * 2027 12:00:00 AM".
 */
export function formatStartOfDay(day: string): string {
  const [, date, month, year] = new Date(day).toUTCString().split(' ');
  return `${month} ${Number(date)}, ${year} 12:00:00 AM`;
}
