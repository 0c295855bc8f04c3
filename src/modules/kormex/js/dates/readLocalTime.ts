import { toUtcDate } from '#vanto/utils/date/toUtcDate';
import type { Day } from './days';
import type { LocalTime } from './LocalTime';
import { parseLocalDate } from './parseLocalDate';

/**
 * Reads a local time that the booking site sends as if it were UTC: as a string with the label "GMT", or in
 * milliseconds.
 */
export const readLocalTime = (moment: string | Day | null | undefined): LocalTime =>
  typeof moment === 'number' ? toUtcDate(moment) : (parseLocalDate(moment as string | null) ?? new Date(Number.NaN));
