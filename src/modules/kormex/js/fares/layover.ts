import { formatDuration } from '#kormex/js/dates/formatDuration';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { Journey } from '#kormex/records/search/Journey';

/** Returns the name of a place or, if the booking site hasn't sent one, its code. */
export const getPlaceName = (place?: Partial<LocationBean> | null): string =>
  toProperCase(place?.locationName) || (place?.locationCode ?? '');

/**
 * Whether two places have the same code or name. Carriers may use different names for the same place, and the booking
 * site may not send any codes. Also true if a place is unknown, because a change of place then can't be described.
 */
export function isSamePlace(one?: Partial<LocationBean> | null, other?: Partial<LocationBean> | null): boolean {
  const [name, otherName] = [one, other].map(getPlaceName);
  const hasSameCode = !!one?.locationCode && one.locationCode === other?.locationCode;
  return hasSameCode || !name || !otherName || name === otherName;
}

/**
 * Describes how long the traveller waits between two flights or trains. If the second one leaves from another airport
 * or station, the text also names both places.
 */
export function formatLayover(
  arrivingJourney: Pick<Journey, 'arrivalDateTime' | 'destination'>,
  departingJourney: Pick<Journey, 'departureDateTime' | 'origin'>,
  type: string,
  texts: ResourceSections,
): string {
  const minutes = (departingJourney.departureDateTime - arrivingJourney.arrivalDateTime) / 60_000;
  const layover = `${texts.summary.label.layover} ${formatDuration(minutes)}`;
  const [from, to] = [arrivingJourney.destination, departingJourney.origin];
  if (isSamePlace(from, to)) return layover;
  const { Airport, Station, ChangeFrom, To } = texts.searchByClassic.label;
  return `${layover}.  ${type === 'RAIL' ? Station : Airport} ${ChangeFrom} ${getPlaceName(from)} ${To} ${getPlaceName(to)}`;
}
