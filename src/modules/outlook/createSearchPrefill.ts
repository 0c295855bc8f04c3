import type { SearchPrefill } from '#kormex/controller/search/searchState';
import type { HostEvent } from '#kormex/records/HostEvent';
import type { HostConfig } from '#kormex/records/HostSettings';

/**
 * Moves a date by a number of minutes in local clock time. One day before midnight is midnight, even if the clocks
 * change in between.
 */
function shift(date: Date, minutes: number): Date {
  const shiftedDate = new Date(date);
  shiftedDate.setMinutes(date.getMinutes() + minutes);
  return shiftedDate;
}

/**
 * Returns the first valid date. Text without a time gets `timeOfDay`, so that it is read in the traveller's time zone.
 */
function parseFirstValidDate(dates: HostEvent['bDateTime'][], timeOfDay: string): Date | undefined {
  return dates
    .map((date = '') => new Date(typeof date === 'number' || date.includes(':') ? date : `${date} ${timeOfDay}`))
    .find((moment) => !Number.isNaN(moment.getTime()));
}

/**
 * Returns the travel dates for the search form: a departure before the event starts and a return after it ends, both on
 * the hour. Returns no dates if the event has no valid date.
 */
function createTravelDates({ bDateTime, eDateTime }: HostEvent, travelMargins: HostConfig['search']): SearchPrefill {
  const begin = parseFirstValidDate([bDateTime, eDateTime], '00:00');
  const end = parseFirstValidDate([eDateTime, bDateTime], '23:59');
  if (!begin || !end) return {};
  const departureDate = shift(begin, -travelMargins.timeBeforeEvent);
  departureDate.setMinutes(0);
  const returnDate = shift(end, travelMargins.timeAfterEvent);
  if (returnDate.getMinutes() > 0) returnDate.setHours(returnDate.getHours() + 1, 0);
  return { bDateTime: departureDate, eDateTime: returnDate };
}

/** Creates the values of the search form for a trip to the event that the mail client has sent. */
export function createSearchPrefill(hostEvent: HostEvent, travelMargins: HostConfig['search']): SearchPrefill {
  const { eLocation } = hostEvent;
  // Don't search for a location that contains digits. It is probably a street address or a meeting room.
  return { ...(eLocation && !/\d/.test(eLocation) && { eLocation }), ...createTravelDates(hostEvent, travelMargins) };
}
