import { siteSwitches } from '#kormex/records/siteSwitches';

function readSwitch(value: unknown): boolean | undefined {
  const text = String(value).toLowerCase();
  if (text === 'true' || text === '1') return true;
  return text === 'false' || text === '0' ? false : undefined;
}

/** Sites write a switch as true, "TRUE" or 1. The record comes back with booleans under those names, or nothing. */
export const readSwitches = <Site extends object>(site: Site, names: readonly string[] = siteSwitches): Site => ({
  ...site,
  ...Object.fromEntries(names.map((name) => [name, readSwitch(site[name as keyof Site])])),
});
