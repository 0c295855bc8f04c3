import { addDays, type Day, getCalendarDay } from '#kormex/js/dates/days';
import { parseDuration } from '#kormex/js/dates/parseDuration';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchParameters } from '#kormex/records/search/SearchParameters';

/**
 * The minimum time between a booking and its trip is given in hours (H), days (D) or months (M). These tables convert
 * it to hours and to days.
 */
const hoursPerUnit: Record<string, number | undefined> = { H: 1, D: 24, M: 720 };
const days: Record<string, (count: number) => number> = { D: (count) => count, M: (count) => 1 + 30 * (count - 1) };

/**
 * Returns how long before the departure a trip must be booked. A mixed search uses the setting for air or for rail,
 * whichever has the larger number, even if their units differ.
 */
function getMinLeadTime(type: SearchType, site: SearchParameters): ReturnType<typeof parseDuration> {
  const air = parseDuration(site.SITE_MIN_AVAIL_DATE_SPAN);
  const rail = parseDuration(site.SITE_TRAIN_MIN_AVAIL);
  return type === 'RAIL' || (type === 'MIXED' && rail.count > air.count) ? rail : air;
}

/**
 * Returns the first day that can be selected for the departure. If the site specifies the minimum time before a trip in
 * hours, this is today.
 */
export function getFirstBookableDay(type: SearchType, site: SearchParameters, now = new Date()): Day {
  const { unit, count } = getMinLeadTime(type, site);
  return addDays(getCalendarDay(now), days[unit]?.(count) ?? 0);
}

/** Returns the minimum time between a booking and its trip if the site specifies it in hours, and otherwise 0. */
export function getMinLeadHours(type: SearchType, site: SearchParameters): number {
  const { unit, count } = getMinLeadTime(type, site);
  return unit === 'H' ? count : 0;
}

/** Returns the minimum lead time, in hours, for the departure date that the search form proposes. */
export function getProposedLeadHours(type: SearchType, site: SearchParameters): number {
  const isRail = type === 'RAIL' || type === 'MIXED';
  const { unit, count } = parseDuration(isRail ? site.SITE_TRAIN_MIN_AVAIL : site.SITE_MIN_AVAIL_DATE_SPAN);
  return Math.max((hoursPerUnit[unit] ?? 0) * count, getMinLeadHours(type, site));
}
