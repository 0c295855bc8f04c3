import { type AirNetwork, airNetworks, expensiveAirports, railLines, secondaryAirports } from '../data/networks';
import { airports } from '../data/places';
import { getPlace } from '../records/location';
import { getDegreesEast, getDistance } from './distance';

/** The flights or trains that one company runs between two airports or two stations. */
export interface Link {
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  company: string;
  /** The code of the airline that operates the flight, if it isn't the one that sells it. Otherwise null. */
  operator: string | null;
  from: string;
  to: string;
  /** The distance in kilometres. */
  distance: number;
  minutes: number;
  equipment: string;
  /** The approximate departure times, in milliseconds since the start of the day. */
  departures: number[];
}

const parseTimes = (times: string): number[] => times.split(' ').map((time) => Date.parse(`1970-01-01T${time}Z`));

/**
 * The departure times and the aircraft of flights, by distance. `upTo` is the maximum distance in kilometres, and
 * `fleet` is the index of the aircraft in an airline's fleet.
 */
const flightTypes = [
  {
    upTo: 900,
    fleet: 0,
    usual: parseTimes('06:30 09:10 12:20 15:30 18:10'),
    betweenHubs: parseTimes('06:20 07:40 08:50 10:40 12:20 14:10 15:50 17:00 18:10 19:20'),
  },
  {
    upTo: 4800,
    fleet: 1,
    usual: parseTimes('06:50 12:30 17:50'),
    betweenHubs: parseTimes('06:30 08:20 12:30 15:40 17:20 19:10'),
  },
  { upTo: 13_500, fleet: 2, usual: parseTimes('08:20 17:10 21:30'), betweenHubs: parseTimes('08:20 17:10 21:30') },
];

const trains = parseTimes('06:10 07:10 08:30 10:10 12:10 14:20 16:10 17:20 18:30 20:00');

export const minFlightDistance = 95;
const maxLowCostDistance = 3000;

/** The main airports of the airlines that sell connections. */
export const hubs = Object.values(airNetworks)
  .flatMap((network) => (network.lowCost ? [] : network.hubs))
  .filter((code, index, all) => !secondaryAirports.includes(code) && all.indexOf(code) === index);

function hasFlightBetween({ hubs: ownHubs, lowCost }: AirNetwork, airportCodes: string[], distance: number): boolean {
  const isOwnHub = (code: string): boolean => ownHubs.includes(code);
  if (!airportCodes.some(isOwnHub) || airportCodes.some((code) => secondaryAirports.includes(code) && !isOwnHub(code)))
    return false;
  if (lowCost) return distance <= maxLowCostDistance && !airportCodes.some((code) => expensiveAirports.includes(code));
  // Long flights are offered only between two hubs.
  return distance <= flightTypes[1].upTo || airportCodes.every((code) => hubs.includes(code));
}

function findFlightLinks(from: string, to: string): Link[] {
  const distance = getDistance(from, to);
  const areHubs = [from, to].every((code) => hubs.includes(code));
  const flightType = flightTypes.find(({ upTo }) => distance <= upTo);
  if (!flightType || distance < minFlightDistance) return [];
  // Flights to the east are faster, because the wind blows from the west.
  const minutes = Math.ceil((42 + distance / 13.5 - getDegreesEast(from, to) / 2) / 5) * 5;
  return Object.entries(airNetworks)
    .filter(([, network]) => hasFlightBetween(network, [from, to], distance))
    .map(([company, { lowCost, partner, fleet }]) => ({
      type: lowCost === 'webFare' ? 'WEB_FARE' : 'AIR',
      company,
      operator: (flightType.fleet === 0 && partner) || null,
      from,
      to,
      distance,
      minutes,
      equipment: fleet[flightType.fleet],
      departures: areHubs ? flightType.betweenHubs : flightType.usual,
    }));
}

const findTrainLinks = (from: string, to: string): Link[] =>
  railLines
    .filter(({ stations }) => stations.includes(from) && stations.includes(to))
    // If several lines of a company connect the two stations, use only the first line.
    .filter(({ company }, index, lines) => lines.findIndex((line) => line.company === company) === index)
    .map(({ company, train, speed }) => {
      const distance = getDistance(from, to);
      const minutes = Math.round(12 + (distance / speed) * 60);
      const ends = { from, to, distance, minutes };
      return { type: 'RAIL', company, operator: null, ...ends, equipment: train, departures: trains };
    });

const getCityCode = (code: string): string => getPlace(code).cityCode ?? code;

/** The links between two places, cached because many searches request the same ones. */
const cachedLinks = new Map<string, Link[]>();

/** Returns the links between two airports or two stations. There are none within the same city. */
export function getLinks(from: string, to: string): Link[] {
  const key = `${from} ${to}`;
  const links =
    cachedLinks.get(key) ??
    (getCityCode(from) === getCityCode(to) ? [] : (from in airports ? findFlightLinks : findTrainLinks)(from, to));
  cachedLinks.set(key, links);
  return links;
}

/** Whether one ticket can cover both links. */
export function canConnect(first: Link, next: Link): boolean {
  if (first.type === 'RAIL') return true;
  const networks = [first, next].map(({ company }) => airNetworks[company]);
  if (networks.some(({ lowCost }) => lowCost)) return false;
  const [alliance, other] = networks.map((network) => network.alliance);
  return first.company === next.company || (alliance !== undefined && alliance === other);
}
