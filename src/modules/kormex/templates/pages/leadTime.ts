import { type Day, dayLength, findDay } from '#kormex/js/shared/days';
import { readSpan } from '#kormex/js/shared/readSpan';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchParameters } from '#kormex/records/search/SearchParameters';

/** How long before a trip the site still sells it, by the unit of the span. */
const hours: Record<string, number | undefined> = { H: 1, D: 24, M: 720 };
const days: Record<string, (count: number) => number> = { D: (count) => count, M: (count) => 1 + 30 * (count - 1) };

/** The first day on which a trip can begin. Of the two spans of a mixed search the larger number counts. */
export function findFirstDay(type: SearchType, site: SearchParameters): Day {
  const air = readSpan(site.SITE_MIN_AVAIL_DATE_SPAN);
  const rail = readSpan(site.SITE_TRAIN_MIN_AVAIL);
  const isRail = type === 'RAIL' || (type === 'MIXED' && rail.count > air.count);
  const { unit, count } = isRail ? rail : air;
  return findDay() + (days[unit]?.(count) ?? 0) * dayLength;
}

/** Hours from now to the first trip that is proposed. */
export function findLeadHours(type: SearchType, site: SearchParameters): number {
  const isRail = type === 'RAIL' || type === 'MIXED';
  const { unit, count } = readSpan(isRail ? site.SITE_TRAIN_MIN_AVAIL : site.SITE_MIN_AVAIL_DATE_SPAN);
  return (hours[unit] ?? 0) * count;
}
