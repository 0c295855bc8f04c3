import { afterAll } from 'vitest';
import { cdp } from 'vitest/browser';

const setTimeZone = (timezoneId: string) => cdp().send('Emulation.setTimezoneOverride', { timezoneId });

/** Moves the phone there for all tests of a file; awaited before the file makes its dates. */
export async function useTimeZone(timezoneId: string): Promise<void> {
  await setTimeZone(timezoneId);
  afterAll(() => setTimeZone(''));
}
