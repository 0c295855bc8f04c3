import { airports, stations } from '../data/places';
import { findDistance } from './distance';
import { canConnect, findLinks, hubs, type Link } from './links';

/** A way from one place to another that a single ticket covers. */
export type Route = Link[];

/** Goes on with each route, by the same company where that is possible. */
const extendRoutes = (routes: Route[], links: Link[]): Route[] =>
  routes.flatMap((route) => {
    const last = route[route.length - 1];
    const next = links.find(({ company }) => company === last.company) ?? links[0];
    const fitting = [next, ...links].find((link) => link && canConnect(last, link));
    return fitting ? [[...route, fitting]] : [];
  });

const findDirect = (from: string, to: string): Route[] => findLinks(from, to).map((link) => [link]);

/** Routes that change at one more place than the given ones do. */
function findConnections(from: string, to: string, findFirst: typeof findDirect): Route[] {
  const longest = findDistance(from, to) * 1.4 + 500;
  const places = from in airports ? hubs : Object.keys(stations);
  const onTheWay = (code: string): boolean =>
    code !== from && code !== to && findDistance(from, code) + findDistance(code, to) <= longest;
  return places.filter(onTheWay).flatMap((code) => {
    const links = findLinks(code, to);
    return links.length > 0 ? extendRoutes(findFirst(from, code), links) : [];
  });
}

const findOneChange = (from: string, to: string): Route[] => findConnections(from, to, findDirect);

/** With as few changes as possible; flights that change once are worth a look beside the direct ones. */
export function findRoutes(from: string, to: string): Route[] {
  const direct = findDirect(from, to);
  if (direct.length > 0 && !(from in airports)) return direct;
  const routes = [...direct, ...findOneChange(from, to)];
  return routes.length > 0 ? routes : findConnections(from, to, findOneChange);
}
