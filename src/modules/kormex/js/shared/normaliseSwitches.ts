import { siteSwitches } from '#kormex/records/siteSwitches';

function parseSwitch(value: unknown): boolean | undefined {
  const text = String(value).toLowerCase();
  if (text === 'true' || text === '1') return true;
  return text === 'false' || text === '0' ? false : undefined;
}

/**
 * Returns a copy of the settings in which the switches listed in `names` are booleans. Booking sites send a switch as
 * true, 1 or "TRUE". A switch that is missing or unreadable becomes undefined.
 */
export const normaliseSwitches = <Site extends object>(site: Site, names: readonly string[] = siteSwitches): Site => ({
  ...site,
  ...Object.fromEntries(names.map((name) => [name, parseSwitch(site[name as keyof Site])])),
});
