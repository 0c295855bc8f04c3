import type { ServerDate } from './ServerDate';

const numbers = /^new Date\((\d+),(\d+),(\d+),(\d+),(\d+),(\d+)\)$/;

function read(text?: string): Date | null {
  const [, ...parts] = numbers.exec(text ?? '') ?? [];
  const [year, month, day, hours, minutes, seconds] = parts.map(Number);
  return parts.length > 0 ? new Date(year, month, day, hours, minutes, seconds) : null;
}

/** The moment by the clocks of its place; for a time of day alone, on 1 January 1970. */
export function readServerDate({ json, jsonForTime }: Pick<Partial<ServerDate>, 'json' | 'jsonForTime'>): Date | null {
  return read(json) ?? read(jsonForTime);
}
