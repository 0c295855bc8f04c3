import { stations } from '../data/places';
import { assertValid } from '../InvalidRequest';
import { findAirportCodes, getPlace } from '../records/location';
import { findPlaceCodesInTown } from '../records/matches';
import type { SiteSearch } from '../searchInput';

/** The requirements for one bound of a search. */
export interface Criteria {
  /** The codes of possible departure and arrival places, with separate entries for airports and stations. */
  routes: { from: string[]; to: string[] }[];
  /** The requested local time of departure, converted to a timestamp as if it were UTC. */
  time: number;
  /** The largest difference from the requested time, in milliseconds. Null for any time of the day. */
  window: number | null;
  isDirect: boolean;
  cabins: string[];
}

const hour = 3_600_000;

/** The fields of a search request that describe the journeys. */
type RequestedJourneys = Pick<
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
  Partial<Record<'airDepartureAirport' | 'airArrivalAirport', JourneyEnd>>;

type JourneyEnd = { locationCode: string } | null | undefined;

function getRequestedRoutes(input: RequestedJourneys): Criteria['routes'] {
  const findStationCodesInTown = (code: string): string[] => findPlaceCodesInTown(stations, getPlace(code));
  const transportModes: [types: string[], findCodes: typeof findAirportCodes, from: JourneyEnd, to: JourneyEnd][] = [
    [['AIR', 'MIXED'], findAirportCodes, input.airDepartureAirport, input.airArrivalAirport],
    [['RAIL', 'MIXED'], findStationCodesInTown, input.railDepartureStation, input.railArrivalStation],
  ];
  // In a mixed search, leave out the flights if one of the places has no airport, and the trains if one has no station.
  const routes = transportModes.flatMap(([types, findCodes, from, to]) =>
    types.includes(input.searchType) && from && to
      ? { from: findCodes(from.locationCode), to: findCodes(to.locationCode) }
      : [],
  );
  assertValid(routes.length > 0, 'the search must contain the departure and arrival that initSearch has returned');
  return routes;
}

const parseLocalTime = (date: string): number => Date.parse(`${date.replaceAll('/', '-').replace(' ', 'T')}Z`);

const isAnyTime = (time: number): boolean => time % (24 * hour) < hour / 30;

export function readSearchCriteria(input: RequestedJourneys): { outbound: Criteria; inbound: Criteria } {
  const cabins = [input.airCabin, input.railCabin].flatMap((cabin) => cabin ?? []);
  const createCriteria = (date: string, routes: Criteria['routes']): Criteria => {
    const time = parseLocalTime(date);
    const window = isAnyTime(time) || !Number(input.timeWindow) ? null : Number(input.timeWindow) * hour;
    return { routes, time, window, isDirect: input.isDirectTrips === true, cabins };
  };
  const routes = getRequestedRoutes(input);
  const back = routes.map(({ from, to }) => ({ from: to, to: from }));
  return {
    outbound: createCriteria(input.departureDate, routes),
    inbound: createCriteria(input.arrivalDate ?? input.departureDate, back),
  };
}
