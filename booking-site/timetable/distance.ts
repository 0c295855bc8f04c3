import { findPlace } from '../records/location';

const earthRadius = 6371;
const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Returns the distance between two places in kilometres, as the crow flies. */
export function findDistance(from: string, to: string): number {
  const [a, b] = [findPlace(from), findPlace(to)];
  const height = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2;
  const width = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  const share = height + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * width;
  return 2 * earthRadius * Math.asin(Math.sqrt(share));
}

/** Returns how many degrees east of `from` the place `to` lies. Negative if it lies to the west. */
export const findEasting = (from: string, to: string): number =>
  ((findPlace(to).longitude - findPlace(from).longitude + 540) % 360) - 180;
