import { stations } from '../data/places';
import { findAirports, findPlace } from '../records/location';
import { findInTown } from '../records/matches';
import type { SiteSearch } from '../searchInput';
import { demand } from '../Violation';

/** What one bound has to be like. */
export interface Criteria {
  /** From where to where, by airports and by stations. */
  routes: { from: string[]; to: string[] }[];
  /** As the clock shows it, read as UTC. */
  time: number;
  /** In milliseconds around that time; null for any time of the day. */
  window: number | null;
  isDirect: boolean;
  cabins: string[];
}

const hour = 3_600_000;

/** What a search says of the journeys that it wants. */
type AskedJourneys = Pick<
  SiteSearch,
  | 'searchType'
  | 'departureDate'
  | 'arrivalDate'
  | 'timeWindow'
  | 'isDirectTrips'
  | 'airCabin'
  | 'railCabin'
  | 'railDepartureStation'
  | 'railArrivalStation'
> &
  Partial<Record<'airDepartureAirport' | 'airArrivalAirport', End>>;

type End = { locationCode: string } | null | undefined;

function findRoutes(input: AskedJourneys): Criteria['routes'] {
  const findStations = (code: string): string[] => findInTown(stations, findPlace(code));
  const ends: [types: string[], findCodes: typeof findAirports, from: End, to: End][] = [
    [['AIR', 'MIXED'], findAirports, input.airDepartureAirport, input.airArrivalAirport],
    [['RAIL', 'MIXED'], findStations, input.railDepartureStation, input.railArrivalStation],
  ];
  // Of a mixed search, one end may have no station
  const routes = ends.flatMap(([types, findCodes, from, to]) =>
    types.includes(input.searchType) && from && to
      ? { from: findCodes(from.locationCode), to: findCodes(to.locationCode) }
      : [],
  );
  demand(routes.length > 0, 'a search needs both places that initSearch has matched');
  return routes;
}

const readClock = (date: string): number => Date.parse(`${date.replaceAll('/', '-').replace(' ', 'T')}Z`);

const isAnyTime = (time: number): boolean => time % (24 * hour) < hour / 30;

export function readCriteria(input: AskedJourneys): { outbound: Criteria; inbound: Criteria } {
  const cabins = [input.airCabin, input.railCabin].flatMap((cabin) => cabin ?? []);
  const describe = (date: string, routes: Criteria['routes']): Criteria => {
    const time = readClock(date);
    const window = isAnyTime(time) || !Number(input.timeWindow) ? null : Number(input.timeWindow) * hour;
    return { routes, time, window, isDirect: input.isDirectTrips === true, cabins };
  };
  const routes = findRoutes(input);
  const back = routes.map(({ from, to }) => ({ from: to, to: from }));
  return {
    outbound: describe(input.departureDate, routes),
    inbound: describe(input.arrivalDate ?? input.departureDate, back),
  };
}
