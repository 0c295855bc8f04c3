import { type Day, dayLength, findDay } from '#kormex/js/shared/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType } from '#kormex/records/search/SearchInput';
import { findFirstDay, findLeadHours } from './leadTime';

/** The hour that stands for any time of the day. */
export const anyTime = '24';

export const hourLength = 3_600_000;

type Way = 'out' | 'back';

const air = { out: 'SITE_AIR_OUT_DEF_TIME', back: 'SITE_AIR_IN_DEF_TIME' } as const;
const rail = { out: 'SITE_RAIL_DEFAULT_TIME', back: 'SITE_RAIL_IN_DEF_TIME' } as const;

/** Where the site has its default times, the first that is set counts. */
const defaultTimes = { AIR: [air], MIXED: [rail, air], RAIL: [rail], HOTEL: [] } satisfies Record<SearchType, object[]>;

const anyTimeSwitches = { out: 'SITE_AIR_OUT_DEF_ANY_TIME', back: 'SITE_AIR_IN_DEF_ANY_TIME' } as const;

/** Only the combined list has offers of a whole day. */
export const hasAnyTime = (type: SearchType, site: SiteParameters): boolean =>
  type === 'AIR' && site.SITE_ACTIVATE_OSS !== true;

/** The default hour, "08"; without `mayBeAny` a time of the day. */
export function findDefaultHour(way: Way, type: SearchType, site: SiteParameters, mayBeAny = true): string {
  if (mayBeAny && hasAnyTime(type, site) && site[anyTimeSwitches[way]] === true) return anyTime;
  const time = defaultTimes[type].map((names) => site[names[way]]).find(Boolean);
  // As a number it has lost its first digit
  return time ? String(time).padStart(4, '0').slice(0, 2) : '0';
}

/** The departure of a new form: the first day on which the site still sells a trip at that hour. */
export function presetDeparture(
  type: SearchType,
  site: SiteParameters,
  hour = findDefaultHour('out', type, site),
  now = new Date(),
): { date: Day; isMoved: boolean } {
  const moment = new Date(now.getTime() + findLeadHours(type, site) * hourLength);
  const isMoved = moment.getHours() >= Number(hour);
  const date = findDay(moment) + Number(isMoved) * dayLength;
  return { date: Math.max(date, findFirstDay(type, site, now)), isMoved };
}

/** From a departure to the preset return: by air none where the hours allow it, by rail two. */
export const presetNights = (type: SearchType, departureHour: string, returnHour: string): number =>
  type === 'RAIL' || type === 'MIXED' ? 2 : Number(Number(departureHour) >= Number(returnHour));

/** The day at that hour, as a search says it; any time is the first minute of the day. */
export function writeMoment(day: Day, hour: string): string {
  const date = new Date(day);
  if (hour === anyTime) date.setUTCHours(0, 1);
  else date.setUTCHours(Number(hour));
  return vanto.utils.Date.format(date, 'yyyy/MM/dd HH:mm:ss', true);
}
