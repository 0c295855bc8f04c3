import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { Journey } from '#kormex/records/search/Journey';
import { countDays } from './countDays';

/**
 * Formats a difference in days, such as "+1 day(s)". Returns an empty string if it is 0. `text` is the translated
 * pattern, such as "+{0} day(s)". Its plus sign is removed if the difference is negative.
 */
export const formatDayDifference = (days: number, text: string): string =>
  days ? text.replace('{0}', String(days)).replace('+-', '-').replaceAll(' ', '\u00a0') : '';

/** Formats the number of days between the departure and the arrival of a flight or train in the search results. */
export const formatArrivalDayDifference = (
  { departureDateTime, arrivalDateTime }: Pick<Journey, 'departureDateTime' | 'arrivalDateTime'>,
  { availabilities }: ResourceSections,
): string => formatDayDifference(countDays(departureDateTime, arrivalDateTime), availabilities.label.DaysMore);
