import { afterAll } from 'vitest';
import { cdp } from 'vitest/browser';

/** Changes the time zone of the browser. Without an argument, restores the original time zone. */
export const setTimeZone = (timezoneId = '') => cdp().send('Emulation.setTimezoneOverride', { timezoneId });

/** Changes the time zone for all tests of a file. Await the call before the file creates any dates. */
export async function useTimeZone(timezoneId: string): Promise<void> {
  await setTimeZone(timezoneId);
  afterAll(() => setTimeZone());
}
