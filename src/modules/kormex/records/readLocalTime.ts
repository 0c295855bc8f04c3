import { toUtcDate } from '#vanto/utils/date/toUtcDate';
import { parseLocalDate } from '../js/shared/parseLocalDate';

/**
 * Reads a local time that the booking site sends as if it were UTC: as a string with the label "GMT", or in
 * milliseconds. Read the result with methods such as `getHours()`. Don't use its timestamp, which may stand for another
 * moment.
 */
export const readLocalTime = (moment: string | number | null | undefined): Date =>
  typeof moment === 'number' ? toUtcDate(moment) : (parseLocalDate(moment) ?? new Date(Number.NaN));
