import { airports, stations } from '../data/places';
import { getDistance } from './distance';
import { canConnect, getLinks, hubs, type Link, minFlightDistance } from './links';

/** A series of links from one place to another that a single ticket can cover. */
export type Route = Link[];

type RouteFinder = (from: string, to: string) => Route[];

/** Extends each route by one of the links, preferably of the same company. Drops the routes that can't be extended. */
const extendRoutes = (routes: Route[], links: Link[]): Route[] =>
  routes.flatMap((route) => {
    const last = route[route.length - 1];
    const connectingLinks = links.filter((link) => canConnect(last, link));
    const nextLink = connectingLinks.find(({ company }) => company === last.company) ?? connectingLinks[0];
    return nextLink ? [[...route, nextLink]] : [];
  });

const findDirectRoutes: RouteFinder = (from, to) => getLinks(from, to).map((link) => [link]);

/**
 * Returns a function that finds routes with one more change than those of `findFirst`. `maxDetour` limits the detour as
 * a multiple of the direct distance.
 */
const createFinderWithChange =
  (findFirst: RouteFinder, maxDetour: number): RouteFinder =>
  (from, to) => {
    const limit = getDistance(from, to) * maxDetour + 500;
    const isOnTheWay = (code: string): boolean =>
      code !== from && code !== to && getDistance(from, code) + getDistance(code, to) <= limit;
    return (from in airports ? hubs : Object.keys(stations)).filter(isOnTheWay).flatMap((code) => {
      const links = getLinks(code, to);
      return links.length > 0 ? extendRoutes(findFirst(from, code), links) : [];
    });
  };

const findRoutesWithChange = createFinderWithChange(findDirectRoutes, 1.4);

/** The finders that are tried if there is no simpler route, one after the other until one finds something. */
const fallbackFinders = [
  createFinderWithChange(findRoutesWithChange, 1.4),
  createFinderWithChange(findDirectRoutes, 8),
];

/** The maximum number of routes to consider. */
const maxRoutes = 20;

const getTotalMinutes = (route: Route): number => route.reduce((sum, { minutes }) => sum + minutes, 0);

const selectShortestRoutes = (routes: Route[]): Route[] =>
  routes.sort((a, b) => getTotalMinutes(a) - getTotalMinutes(b)).slice(0, maxRoutes);

/**
 * Finds the shortest routes between two places. Flights with one change are included even if there are direct flights,
 * but trains with a change only if there is no direct train.
 */
export function findRoutes(from: string, to: string): Route[] {
  const isAir = from in airports;
  if (isAir && getDistance(from, to) < minFlightDistance) return [];
  const direct = findDirectRoutes(from, to);
  const routes = direct.length > 0 && !isAir ? direct : [...direct, ...findRoutesWithChange(from, to)];
  if (routes.length > 0) return selectShortestRoutes(routes);
  for (const findFallbackRoutes of fallbackFinders) {
    const fallbackRoutes = findFallbackRoutes(from, to);
    if (fallbackRoutes.length > 0) return selectShortestRoutes(fallbackRoutes);
  }
  return [];
}
