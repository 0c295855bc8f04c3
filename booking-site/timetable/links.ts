import { airNetworks, railLines } from '../data/networks';
import { airports } from '../data/places';
import { findPlace } from '../records/location';
import { findDistance, findEasting } from './distance';

/** What one company runs between two airports or two stations. */
export interface Link {
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  company: string;
  from: string;
  to: string;
  /** In kilometres. */
  distance: number;
  minutes: number;
  equipment: string;
  /** When it leaves, about: "08:20". */
  departures: readonly string[];
}

/** What is flown over a distance of so many kilometres. */
const flights = [
  { upTo: 900, fleet: 0, departures: ['06:30', '09:10', '12:20', '15:30', '18:10'] },
  { upTo: 4800, fleet: 1, departures: ['06:50', '12:30', '17:50'] },
  { upTo: 13_500, fleet: 2, departures: ['08:20', '17:10', '21:30'] },
] as const;

const trains = ['06:10', '07:10', '08:30', '10:10', '12:10', '14:20', '16:10', '17:20', '18:30', '20:00'];

const shortestFlight = 130;
const longestWebFlight = 3000;
const longDistance = 4800;

/** Long flights go only from one of these to another. */
const gateways = new Set(Object.values(airNetworks).flatMap(({ hubs, webFares }) => (webFares ? [] : hubs)));

/** Where one changes planes. */
export const hubs = [...gateways].filter((code) => code in airports);

const roundUp = (minutes: number): number => Math.ceil(minutes / 5) * 5;

function findFlights(from: string, to: string): Link[] {
  const distance = findDistance(from, to);
  const kind = flights.find(({ upTo }) => distance <= upTo);
  if (!kind || distance < shortestFlight) return [];
  const isReached = distance <= longDistance || (gateways.has(from) && gateways.has(to));
  // The wind blows from the west
  const minutes = roundUp(42 + distance / 13.5 - findEasting(from, to) / 2);
  return Object.entries(airNetworks)
    .filter(([, { hubs, webFares }]) => {
      return (hubs.includes(from) || hubs.includes(to)) && (webFares ? distance <= longestWebFlight : isReached);
    })
    .map(([company, network]) => ({
      type: network.webFares ? 'WEB_FARE' : 'AIR',
      company,
      from,
      to,
      distance,
      minutes,
      equipment: network.fleet[kind.fleet],
      departures: kind.departures,
    }));
}

const findTrains = (from: string, to: string): Link[] =>
  railLines
    .filter(({ stations }) => stations.includes(from) && stations.includes(to))
    .map(({ company, train, speed }) => {
      const distance = findDistance(from, to);
      const minutes = Math.round(12 + (distance / speed) * 60);
      return { type: 'RAIL', company, from, to, distance, minutes, equipment: train, departures: trains };
    });

const findCity = (code: string): string => findPlace(code).cityCode ?? code;

/** Two airports or two stations of one city are not linked. */
export function findLinks(from: string, to: string): Link[] {
  if (findCity(from) === findCity(to)) return [];
  return from in airports ? findFlights(from, to) : findTrains(from, to);
}

/** Whether one ticket covers both. */
export const canConnect = (first: Link, next: Link): boolean => {
  if (first.type === 'WEB_FARE' || next.type === 'WEB_FARE') return false;
  const alliance = airNetworks[first.company]?.alliance;
  return (
    first.type === 'RAIL' ||
    first.company === next.company ||
    (!!alliance && alliance === airNetworks[next.company].alliance)
  );
};
