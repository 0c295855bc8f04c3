import type { ServerResponse } from 'node:http';
import { carOffices } from './cars/offices';

/** Answers the location query of a map service, for the streets where cars are rented. */
export function sendCoordinates({ pathname, searchParams }: URL, response: ServerResponse): boolean {
  if (pathname !== '/REST/v1/Locations') return false;
  const [street] = (searchParams.get('q') ?? '').split(',');
  const found = Object.values(carOffices).filter((office) => office.street === street);
  const resources = found.map(({ latitude, longitude }) => ({ point: { coordinates: [latitude, longitude] } }));
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify({ resourceSets: [{ estimatedTotal: resources.length, resources }] }));
  return true;
}
