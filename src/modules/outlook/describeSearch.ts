import type { SearchPrefill } from '#kormex/controller/search/searchState';
import type { HostConfig } from '#kormex/records/HostSettings';
import type { HostTrip } from '#kormex/records/HostTrip';

/** By the clock: a day before midnight is midnight, also where summer time has begun in between. */
function shift(date: Date, minutes: number): Date {
  const shifted = new Date(date);
  shifted.setMinutes(date.getMinutes() + minutes);
  return shifted;
}

/** The first date that can be read. A text without a time is a whole day of the traveller's. */
function readMoment(dates: HostTrip['bDateTime'][], timeOfDay: string): Date | undefined {
  return dates
    .map((date = '') => new Date(typeof date === 'number' || date.includes(':') ? date : `${date} ${timeOfDay}`))
    .find((moment) => !Number.isNaN(moment.getTime()));
}

/** There before the event starts, back after it has ended, both at a full hour. None for an event that is over. */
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

/** The search for a trip to the host's event. */
export function describeSearch(trip: HostTrip, times: HostConfig['search']): SearchPrefill {
  const { eLocation } = trip;
  // A street or a meeting room is no place to travel to
  return { ...(eLocation && !/\d/.test(eLocation) && { eLocation }), ...findDates(trip, times) };
}
