import type { ServerDate } from '#kormex/records/ServerDate';
import type { LocalTime } from './LocalTime';

const dateCallPattern = /^new Date\((\d+),(\d+),(\d+),(\d+),(\d+),(\d+)\)$/;

function parseDateCall(text?: string): Date | null {
  const [, ...parts] = dateCallPattern.exec(text ?? '') ?? [];
  const [year, month, day, hours, minutes, seconds] = parts.map(Number);
  return parts.length > 0 ? new Date(year, month, day, hours, minutes, seconds) : null;
}

/**
 * Returns a date whose `getHours()` and similar methods return the local time that the booking site has sent. If the
 * site has sent only a time of day, the date is 1 January 1970.
 */
export function readServerDate({
  json,
  jsonForTime,
}: Pick<Partial<ServerDate>, 'json' | 'jsonForTime'>): LocalTime | null {
  return parseDateCall(json) ?? parseDateCall(jsonForTime);
}
