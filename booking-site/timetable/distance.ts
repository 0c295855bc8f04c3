import { getPlace } from '../records/location';

const earthRadius = 6371;
const toRadians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Returns the distance between two places in kilometres, as the crow flies. */
export function getDistance(from: string, to: string): number {
  const [a, b] = [getPlace(from), getPlace(to)];
  const height = Math.sin(toRadians(b.latitude - a.latitude) / 2) ** 2;
  const width = Math.sin(toRadians(b.longitude - a.longitude) / 2) ** 2;
  const share = height + Math.cos(toRadians(a.latitude)) * Math.cos(toRadians(b.latitude)) * width;
  return 2 * earthRadius * Math.asin(Math.sqrt(share));
}

/** Returns how many degrees east of `from` the place `to` lies. Negative if it lies to the west. */
export const getDegreesEast = (from: string, to: string): number =>
  ((getPlace(to).longitude - getPlace(from).longitude + 540) % 360) - 180;
