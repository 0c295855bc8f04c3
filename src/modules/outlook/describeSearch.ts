import type { SearchPrefill } from '#kormex/controller/search/searchState';
import type { HostConfig } from '#kormex/records/HostSettings';
import type { HostTrip } from '#kormex/records/HostTrip';

/**
 * Moves a date by a number of minutes in local clock time. One day before midnight is midnight, even if the clocks
 * change in between.
 */
function shift(date: Date, minutes: number): Date {
  const shifted = new Date(date);
  shifted.setMinutes(date.getMinutes() + minutes);
  return shifted;
}

/**
 * Returns the first valid date. Text without a time gets `timeOfDay`, so that it is read in the traveller's time zone.
 */
function readMoment(dates: HostTrip['bDateTime'][], timeOfDay: string): Date | undefined {
  return dates
    .map((date = '') => new Date(typeof date === 'number' || date.includes(':') ? date : `${date} ${timeOfDay}`))
    .find((moment) => !Number.isNaN(moment.getTime()));
}

/**
 * Returns the dates for the search form: the outbound trip before the event starts, and the return after it ends, both
 * at a full hour. Returns no dates if the event is over or has no valid date.
 */
function findDates({ bDateTime, eDateTime }: HostTrip, times: HostConfig['search']): SearchPrefill {
  const begin = readMoment([bDateTime, eDateTime], '00:00');
  const end = readMoment([eDateTime, bDateTime], '23:59');
  if (!begin || !end || end < new Date()) return {};
  const departure = shift(begin, -times.timeBeforeEvent);
  departure.setMinutes(0);
  const back = shift(end, times.timeAfterEvent);
  if (back.getMinutes() > 0) back.setHours(back.getHours() + 1, 0);
  return { bDateTime: departure, eDateTime: back };
}

/** Creates the values of the search form for a trip to the event that the mail client has sent. */
export function describeSearch(trip: HostTrip, times: HostConfig['search']): SearchPrefill {
  const { eLocation } = trip;
  // Don't search for a location that contains digits. It is probably a street address or a meeting room.
  return { ...(eLocation && !/\d/.test(eLocation) && { eLocation }), ...findDates(trip, times) };
}
