import type { LocationBean } from './LocationBean';

/** A latitude or longitude in degrees; null when it is not known. */
export function readDegrees(value?: LocationBean['latitude']): number | null {
  const degrees = typeof value === 'string' ? Number.parseFloat(value) / 100_000 : (value ?? Number.NaN);
  return Number.isNaN(degrees) ? null : degrees;
}
