import { type Day, dayLength, findDay } from '#kormex/js/shared/days';
import { readSpan } from '#kormex/js/shared/readSpan';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchParameters } from '#kormex/records/search/SearchParameters';

/** How long before a trip the site still sells it, by the unit of the span. */
const hours: Record<string, number | undefined> = { H: 1, D: 24, M: 720 };
const days: Record<string, (count: number) => number> = { D: (count) => count, M: (count) => 1 + 30 * (count - 1) };

/** What the calendar goes by. Of the two spans of a mixed search the larger number counts. */
function findCalendarSpan(type: SearchType, site: SearchParameters): ReturnType<typeof readSpan> {
  const air = readSpan(site.SITE_MIN_AVAIL_DATE_SPAN);
  const rail = readSpan(site.SITE_TRAIN_MIN_AVAIL);
  return type === 'RAIL' || (type === 'MIXED' && rail.count > air.count) ? rail : air;
}

/** The first day on which a trip can begin. */
export function findFirstDay(type: SearchType, site: SearchParameters, now = new Date()): Day {
  const { unit, count } = findCalendarSpan(type, site);
  return findDay(now) + (days[unit]?.(count) ?? 0) * dayLength;
}

/** Hours from now to the first trip that can be taken, where the site counts in hours. */
export function findNotice(type: SearchType, site: SearchParameters): number {
  const { unit, count } = findCalendarSpan(type, site);
  return unit === 'H' ? count : 0;
}

/** Hours from now to the first trip that is proposed. */
export function findLeadHours(type: SearchType, site: SearchParameters): number {
  const isRail = type === 'RAIL' || type === 'MIXED';
  const { unit, count } = readSpan(isRail ? site.SITE_TRAIN_MIN_AVAIL : site.SITE_MIN_AVAIL_DATE_SPAN);
  return Math.max((hours[unit] ?? 0) * count, findNotice(type, site));
}
