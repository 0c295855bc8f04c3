import type { LocationBean } from './LocationBean';

/** A latitude or longitude in degrees; null when it is not known. */
export function readDegrees(value?: LocationBean['latitude']): number | null {
  return typeof value === 'string' ? Number(value) / 100_000 : (value ?? null);
}
