import { toUtcDate } from '#vanto/utils/date/toUtcDate';
import type { LocalTime } from './LocalTime';

const months = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
const monthName = new RegExp(`\\b(${months.join('|')})`, 'i');

/** Matches dates such as "1979/03/05", "1979-03-05" and "19790305", with or without a time. */
const numericDate = /^(\d{4})([-/]?)(\d\d)\2(\d\d)/;
const time = /(\d{1,2}):(\d\d)(?::(\d\d))?(?:\s?([AP])M)?/i;
const timeAndZone = /\d+:\S+|GMT\S*|\s[+-]\d+/g;

function parseYearMonthDay(text: string): number[] {
  const [, year, , month, day] = numericDate.exec(text) ?? [];
  if (year) return [Number(year), Number(month) - 1, Number(day)];
  const dateText = text.replace(timeAndZone, '');
  const [, name = ''] = monthName.exec(dateText) ?? [];
  return [Number(/\b\d{4}\b/.exec(dateText)), months.indexOf(name.toLowerCase()), Number(/\b\d\d?\b/.exec(dateText))];
}

/**
 * Parses a date string from the booking site, such as "Mon Mar 05 00:00:00 GMT 1979" or "Mar 5, 1979 12:00:00 AM". The
 * string contains the local time of a place, so its time zone is ignored. Returns null if the string contains no valid
 * day.
 */
export function parseLocalDate(text: string | null | undefined): LocalTime | null {
  const [year, month, day] = parseYearMonthDay(text ?? '');
  const [, hours = 0, minutes = 0, seconds = 0, amOrPm] = time.exec(text ?? '') ?? [];
  const hour = amOrPm ? (Number(hours) % 12) + (/p/i.test(amOrPm) ? 12 : 0) : Number(hours);
  const date = toUtcDate(Date.UTC(year, month, day, hour, Number(minutes), Number(seconds)));
  return date.getMonth() === month && date.getDate() === day ? date : null;
}
