/**
 * What the clocks of a place show, as a date of the phone's own time zone. The text carries a GMT label, which says
 * nothing about the place.
 */
export function readLocalTime(text: string): Date {
  const date = new Date(text);
  return new Date(
    date.getUTCFullYear(),
    date.getUTCMonth(),
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
  );
}
