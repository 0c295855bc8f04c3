import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchParameters } from '#kormex/records/search/SearchParameters';

/** How long before a trip the site still sells it, by the unit of the span. */
const hours: Record<string, number | undefined> = { H: 1, D: 24, M: 720 };
const days: Record<string, (count: number) => number> = { D: (count) => count, M: (count) => 1 + 30 * (count - 1) };

const readCount = (span: string): number => Number.parseInt(span.slice(1), 10) || 0;

/** Days from today to the first one that can be chosen. Of the two spans of a mixed search the larger number counts. */
export function findLeadDays(type: SearchType | null | undefined, site: SearchParameters): number {
  const air = site.SITE_MIN_AVAIL_DATE_SPAN ?? '';
  const rail = site.SITE_TRAIN_MIN_AVAIL ?? '';
  const isRail = type === 'RAIL' || (type === 'MIXED' && readCount(rail) > readCount(air));
  const span = isRail ? rail : air;
  return days[span.charAt(0)]?.(readCount(span)) ?? 0;
}

/** Hours from now to the first trip that is proposed. */
export function findLeadHours(type: SearchType, site: SearchParameters): number {
  const span = (type === 'AIR' || type === 'HOTEL' ? site.SITE_MIN_AVAIL_DATE_SPAN : site.SITE_TRAIN_MIN_AVAIL) ?? '';
  return (hours[span.charAt(0)] ?? 0) * readCount(span);
}
