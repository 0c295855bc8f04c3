import type { SearchPrefill } from '#kormex/controller/search/searchState';
import type { HostParameters } from '#kormex/records/HostSettings';
import type { HostTrip } from '#kormex/records/HostTrip';

const minute = 60_000;

/** A date so many minutes later, or none for one that can't be read. */
function shift(date: HostTrip['bDateTime'], minutes: number): Date | undefined {
  const moment = new Date(new Date(date ?? Number.NaN).getTime() + minutes * minute);
  return Number.isNaN(moment.getTime()) ? undefined : moment;
}

/** The search for a trip to the host's event: there before it starts, back after it has ended, both at a full hour. */
export function describeSearch({ eLocation, bDateTime, eDateTime }: HostTrip, site: HostParameters): SearchPrefill {
  const departure = shift(bDateTime, -site.SITE_CAL_SRCH_BEFORE_EVT);
  departure?.setMinutes(0);
  const back = shift(eDateTime, site.SITE_CAL_SRCH_AFTER_EVT);
  if (back && back.getMinutes() > 0) back.setHours(back.getHours() + 1, 0);
  return {
    // A street or a meeting room is no place to travel to
    ...(eLocation && !/\d/.test(eLocation) && { eLocation }),
    ...(departure && { bDateTime: departure }),
    ...(back && { eDateTime: back }),
  };
}
