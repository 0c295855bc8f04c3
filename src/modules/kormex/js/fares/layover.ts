import { toProperCase } from '#kormex/js/shared/toProperCase';
import { writeDuration } from '#kormex/js/shared/writeDuration';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { Journey } from '#kormex/records/search/Journey';

/** The name of a place or, where the site leaves that out, its code. */
export const namePlace = (place?: Partial<LocationBean> | null): string =>
  toProperCase(place?.locationName) || (place?.locationCode ?? '');

/** How long the traveller waits for the next flight or train, and where to, if it leaves from somewhere else. */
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
  // The names of a place may differ between carriers
  if (from === to || places[0].locationCode === places[1].locationCode) return wait;
  const { Airport, Station, ChangeFrom, To } = texts.searchByClassic.label;
  return `${wait}.  ${type === 'RAIL' ? Station : Airport} ${ChangeFrom} ${from} ${To} ${to}`;
}
