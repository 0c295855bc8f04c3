import { addDays, type Day, getCalendarDay, getLatestDay } from '#kormex/js/dates/days';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchType } from '#kormex/records/search/SearchInput';
import { getFirstBookableDay, getProposedLeadHours } from './leadTime';

/** The value of the "any time" option in the list of hours. */
export const anyTime = '24';

export const hourLength = 3_600_000;

type Direction = 'out' | 'back';

const air = { out: 'SITE_AIR_OUT_DEF_TIME', back: 'SITE_AIR_IN_DEF_TIME' } as const;
const rail = { out: 'SITE_RAIL_DEFAULT_TIME', back: 'SITE_RAIL_IN_DEF_TIME' } as const;

/** The settings that contain the default times of each search type. The first setting that has a value is used. */
const defaultTimes = { AIR: [air], MIXED: [rail, air], RAIL: [rail], HOTEL: [] } satisfies Record<SearchType, object[]>;

const anyTimeSettings = { out: 'SITE_AIR_OUT_DEF_ANY_TIME', back: 'SITE_AIR_IN_DEF_ANY_TIME' } as const;

/**
 * Whether the traveller can select "any time" as the hour. This is possible for flights only, and not on sites where
 * each direction of a trip can be selected separately.
 */
export const canSelectAnyTime = (type: SearchType, site: SiteParameters): boolean =>
  type === 'AIR' && site.SITE_ACTIVATE_OSS !== true;

/**
 * Returns the default hour for one direction of a trip, such as "08". Can return `anyTime`, unless `allowAnyTime` is
 * false.
 */
export function getDefaultHour(
  direction: Direction,
  type: SearchType,
  site: SiteParameters,
  allowAnyTime = true,
): string {
  if (allowAnyTime && canSelectAnyTime(type, site) && site[anyTimeSettings[direction]] === true) return anyTime;
  const time = defaultTimes[type].map((names) => site[names[direction]]).find(Boolean);
  // A time such as "0800" loses its leading zero if the site sends it as a number.
  return time ? String(time).padStart(4, '0').slice(0, 2) : '0';
}

/** Returns the default departure day: the first day on which a trip at the given hour can still be booked. */
export function getDefaultDepartureDay(
  type: SearchType,
  site: SiteParameters,
  hour = getDefaultHour('out', type, site),
  now = new Date(),
): { date: Day; isMoved: boolean } {
  const earliestDeparture = new Date(now.getTime() + getProposedLeadHours(type, site) * hourLength);
  const isMoved = earliestDeparture.getHours() >= Number(hour);
  const date = addDays(getCalendarDay(earliestDeparture), Number(isMoved));
  return { date: getLatestDay(date, getFirstBookableDay(type, site, now)), isMoved };
}

/**
 * Returns the default number of nights between departure and return. With trains, there are two. With flights only,
 * there is none if the return hour is later than the departure hour, and otherwise one.
 */
export const getDefaultNights = (type: SearchType, departureHour: string, returnHour: string): number =>
  type === 'RAIL' || type === 'MIXED' ? 2 : Number(Number(departureHour) >= Number(returnHour));

/** Formats a day and hour for a search request. "Any time" becomes 00:01. */
export function formatSearchDate(day: Day, hour: string): string {
  const date = new Date(Number(day));
  if (hour === anyTime) date.setUTCHours(0, 1);
  else date.setUTCHours(Number(hour));
  return vanto.utils.Date.format(date, 'yyyy/MM/dd HH:mm:ss', true);
}
