import type { LocationBean } from './LocationBean';

/**
 * Converts a latitude or longitude to degrees. The booking site sends a string with the degrees multiplied by 100,000.
 * A number is already in degrees. Returns null if the value is unknown.
 */
export function readDegrees(value?: LocationBean['latitude']): number | null {
  const degrees = typeof value === 'string' ? Number.parseFloat(value) / 100_000 : (value ?? Number.NaN);
  return Number.isNaN(degrees) ? null : degrees;
}
