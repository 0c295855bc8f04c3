import { airports, stations } from '../data/places';
import { findDistance } from './distance';
import { canConnect, findLinks, hubs, type Link, shortestFlight } from './links';

/** A way from one place to another that a single ticket covers. */
export type Route = Link[];

type Finder = (from: string, to: string) => Route[];

/** Goes on with each route, by the same company where that is possible. */
const extendRoutes = (routes: Route[], links: Link[]): Route[] =>
  routes.flatMap((route) => {
    const last = route[route.length - 1];
    const fitting = links.filter((link) => canConnect(last, link));
    const next = fitting.find(({ company }) => company === last.company) ?? fitting[0];
    return next ? [[...route, next]] : [];
  });

const findDirect: Finder = (from, to) => findLinks(from, to).map((link) => [link]);

/** Routes with one more change than those that the finder gives; they are at most so many times as long as needed. */
const addChange =
  (findFirst: Finder, longest: number): Finder =>
  (from, to) => {
    const limit = findDistance(from, to) * longest + 500;
    const isOnTheWay = (code: string): boolean =>
      code !== from && code !== to && findDistance(from, code) + findDistance(code, to) <= limit;
    return (from in airports ? hubs : Object.keys(stations)).filter(isOnTheWay).flatMap((code) => {
      const links = findLinks(code, to);
      return links.length > 0 ? extendRoutes(findFirst(from, code), links) : [];
    });
  };

const findOneChange = addChange(findDirect, 1.4);

/** Tried in turn until one of them finds something. */
const lastResorts = [addChange(findOneChange, 1.4), addChange(findDirect, 8)];

/** More routes than these are not worth a look. */
const mostRoutes = 20;

const addMinutes = (route: Route): number => route.reduce((sum, { minutes }) => sum + minutes, 0);

const takeShortest = (routes: Route[]): Route[] =>
  routes.sort((a, b) => addMinutes(a) - addMinutes(b)).slice(0, mostRoutes);

/** Flights that change once are worth a look beside direct ones, other trains are not. */
export function findRoutes(from: string, to: string): Route[] {
  const isAir = from in airports;
  if (isAir && findDistance(from, to) < shortestFlight) return [];
  const direct = findDirect(from, to);
  const routes = direct.length > 0 && !isAir ? direct : [...direct, ...findOneChange(from, to)];
  if (routes.length > 0) return takeShortest(routes);
  for (const find of lastResorts) {
    const found = find(from, to);
    if (found.length > 0) return takeShortest(found);
  }
  return [];
}
