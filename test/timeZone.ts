import { afterAll } from 'vitest';
import { cdp } from 'vitest/browser';

/** Moves the phone; without a place back to where it was. */
export const setTimeZone = (timezoneId = '') => cdp().send('Emulation.setTimezoneOverride', { timezoneId });

/** Moves the phone there for all tests of a file; awaited before the file makes its dates. */
export async function useTimeZone(timezoneId: string): Promise<void> {
  await setTimeZone(timezoneId);
  afterAll(() => setTimeZone());
}
