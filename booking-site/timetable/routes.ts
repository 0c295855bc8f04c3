import { airports, stations } from '../data/places';
import { findDistance } from './distance';
import { canConnect, findLinks, hubs, type Link, shortestFlight } from './links';

/** A series of links from one place to another that a single ticket can cover. */
export type Route = Link[];

type Finder = (from: string, to: string) => Route[];

/** Extends each route by one of the links, preferably of the same company. Drops the routes that can't be extended. */
const extendRoutes = (routes: Route[], links: Link[]): Route[] =>
  routes.flatMap((route) => {
    const last = route[route.length - 1];
    const fitting = links.filter((link) => canConnect(last, link));
    const next = fitting.find(({ company }) => company === last.company) ?? fitting[0];
    return next ? [[...route, next]] : [];
  });

const findDirect: Finder = (from, to) => findLinks(from, to).map((link) => [link]);

/**
 * Returns a function that finds routes with one more change than those of `findFirst`. `longest` limits the detour as a
 * multiple of the direct distance.
 */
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

/** The finders that are tried if there is no simpler route, one after the other until one finds something. */
const lastResorts = [addChange(findOneChange, 1.4), addChange(findDirect, 8)];

/** The maximum number of routes to consider. */
const mostRoutes = 20;

const addMinutes = (route: Route): number => route.reduce((sum, { minutes }) => sum + minutes, 0);

const takeShortest = (routes: Route[]): Route[] =>
  routes.sort((a, b) => addMinutes(a) - addMinutes(b)).slice(0, mostRoutes);

/**
 * Finds the shortest routes between two places. Flights with one change are included even if there are direct flights,
 * but trains with a change only if there is no direct train.
 */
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
