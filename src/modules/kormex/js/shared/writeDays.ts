import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { Journey } from '#kormex/records/search/Journey';
import { countDays } from './countDays';

/**
 * "+1 day(s)", or "-1 day(s)" where the arrival is on the day before; nothing for the same day. The text has the "+".
 * The number stays with its word.
 */
export const writeDays = (days: number, text: string): string =>
  days ? text.replace('+{0}', days > 0 ? `+${days}` : String(days)).replaceAll(' ', '\u00a0') : '';

/** Writes by how many days a flight or train of a search arrives later than it departs. */
export const writeArrivalDay = (
  { departureDateTime, arrivalDateTime }: Pick<Journey, 'departureDateTime' | 'arrivalDateTime'>,
  { availabilities }: ResourceSections,
): string => writeDays(countDays(departureDateTime, arrivalDateTime), availabilities.label.DaysMore);
