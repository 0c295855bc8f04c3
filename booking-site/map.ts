import type { ServerResponse } from 'node:http';
import { carOffices } from './cars/offices';

/**
 * Stands in for the location query of a map service. Responds with the coordinates of the car rental offices in a
 * street. Returns false for any other URL.
 */
export function sendOfficeCoordinates({ pathname, searchParams }: URL, response: ServerResponse): boolean {
  if (pathname !== '/REST/v1/Locations') return false;
  const [street] = (searchParams.get('q') ?? '').split(',');
  const offices = Object.values(carOffices).filter((office) => office.street === street);
  const resources = offices.map(({ latitude, longitude }) => ({ point: { coordinates: [latitude, longitude] } }));
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify({ resourceSets: [{ estimatedTotal: resources.length, resources }] }));
  return true;
}
