import { toProperCase } from '#kormex/js/shared/toProperCase';
import { writeDuration } from '#kormex/js/shared/writeDuration';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { Journey } from '#kormex/records/search/Journey';

/** Returns the name of a place or, if the booking site hasn't sent one, its code. */
export const namePlace = (place?: Partial<LocationBean> | null): string =>
  toProperCase(place?.locationName) || (place?.locationCode ?? '');

/**
 * Describes how long the traveller waits between two flights or trains. If the second one leaves from another airport
 * or station, the text also names both places.
 */
export function describeLayover(
  arriving: Pick<Journey, 'arrivalDateTime' | 'destination'>,
  leaving: Pick<Journey, 'departureDateTime' | 'origin'>,
  type: string,
  texts: ResourceSections,
): string {
  const minutes = (leaving.departureDateTime - arriving.arrivalDateTime) / 60_000;
  const wait = `${texts.summary.label.layover} ${writeDuration(minutes)}`;
  const places = [arriving.destination, leaving.origin];
  const [from, to] = places.map(namePlace);
  // Compare the codes, too, since carriers may use different names for the same place.
  if (from === to || places[0].locationCode === places[1].locationCode) return wait;
  const { Airport, Station, ChangeFrom, To } = texts.searchByClassic.label;
  return `${wait}.  ${type === 'RAIL' ? Station : Airport} ${ChangeFrom} ${from} ${To} ${to}`;
}
