import { readDateText } from '../js/shared/readDateText';

/**
 * What the clocks of a place show, as a date of the phone's own time zone. The site gives it as a text whose GMT label
 * says nothing about the place, or as milliseconds whose UTC fields are the local ones.
 */
export function readLocalTime(moment: string | number | null | undefined): Date {
  if (typeof moment !== 'number') return readDateText(moment) ?? new Date(Number.NaN);
  const date = new Date(moment);
  return new Date(
    date.getUTCFullYear(),
    date.getUTCMonth(),
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
  );
}
