import { type AirNetwork, airNetworks, dearAirports, railLines, secondAirports } from '../data/networks';
import { airports } from '../data/places';
import { findPlace } from '../records/location';
import { findDistance, findEasting } from './distance';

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

const readTimes = (times: string): number[] => times.split(' ').map((time) => Date.parse(`1970-01-01T${time}Z`));

/**
 * The departure times and the aircraft of flights, by distance. `upTo` is the maximum distance in kilometres, and
 * `fleet` is the index of the aircraft in an airline's fleet.
 */
const flightKinds = [
  {
    upTo: 900,
    fleet: 0,
    usual: readTimes('06:30 09:10 12:20 15:30 18:10'),
    betweenHubs: readTimes('06:20 07:40 08:50 10:40 12:20 14:10 15:50 17:00 18:10 19:20'),
  },
  {
    upTo: 4800,
    fleet: 1,
    usual: readTimes('06:50 12:30 17:50'),
    betweenHubs: readTimes('06:30 08:20 12:30 15:40 17:20 19:10'),
  },
  { upTo: 13_500, fleet: 2, usual: readTimes('08:20 17:10 21:30'), betweenHubs: readTimes('08:20 17:10 21:30') },
];

const trains = readTimes('06:10 07:10 08:30 10:10 12:10 14:20 16:10 17:20 18:30 20:00');

export const shortestFlight = 95;
const longestWebFlight = 3000;

/** The main airports of the airlines that sell connections. */
export const hubs = Object.values(airNetworks)
  .flatMap((network) => (network.lowCost ? [] : network.hubs))
  .filter((code, index, all) => !secondAirports.includes(code) && all.indexOf(code) === index);

function isFlown({ hubs: own, lowCost }: AirNetwork, ends: string[], distance: number): boolean {
  const isOwn = (code: string): boolean => own.includes(code);
  if (!ends.some(isOwn) || ends.some((code) => secondAirports.includes(code) && !isOwn(code))) return false;
  if (lowCost) return distance <= longestWebFlight && !ends.some((code) => dearAirports.includes(code));
  // Long flights are offered only between two hubs.
  return distance <= flightKinds[1].upTo || ends.every((code) => hubs.includes(code));
}

function findFlights(from: string, to: string): Link[] {
  const distance = findDistance(from, to);
  const areHubs = [from, to].every((code) => hubs.includes(code));
  const kind = flightKinds.find(({ upTo }) => distance <= upTo);
  if (!kind || distance < shortestFlight) return [];
  // Flights to the east are faster, because the wind blows from the west.
  const minutes = Math.ceil((42 + distance / 13.5 - findEasting(from, to) / 2) / 5) * 5;
  return Object.entries(airNetworks)
    .filter(([, network]) => isFlown(network, [from, to], distance))
    .map(([company, { lowCost, partner, fleet }]) => ({
      type: lowCost === 'webFare' ? 'WEB_FARE' : 'AIR',
      company,
      operator: (kind.fleet === 0 && partner) || null,
      from,
      to,
      distance,
      minutes,
      equipment: fleet[kind.fleet],
      departures: areHubs ? kind.betweenHubs : kind.usual,
    }));
}

const findTrains = (from: string, to: string): Link[] =>
  railLines
    .filter(({ stations }) => stations.includes(from) && stations.includes(to))
    // If several lines of a company connect the two stations, use only the first line.
    .filter(({ company }, index, lines) => lines.findIndex((line) => line.company === company) === index)
    .map(({ company, train, speed }) => {
      const distance = findDistance(from, to);
      const minutes = Math.round(12 + (distance / speed) * 60);
      const ends = { from, to, distance, minutes };
      return { type: 'RAIL', company, operator: null, ...ends, equipment: train, departures: trains };
    });

const findCity = (code: string): string => findPlace(code).cityCode ?? code;

/** The links between two places, cached because many searches request the same ones. */
const known = new Map<string, Link[]>();

/** Returns the links between two airports or two stations. There are none within the same city. */
export function findLinks(from: string, to: string): Link[] {
  const key = `${from} ${to}`;
  const links =
    known.get(key) ?? (findCity(from) === findCity(to) ? [] : (from in airports ? findFlights : findTrains)(from, to));
  known.set(key, links);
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
