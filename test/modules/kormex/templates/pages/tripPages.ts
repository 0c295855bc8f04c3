import { vi } from 'vitest';
import type { createTestScreen } from '#test/modules/kormex/screen';

/** Returns the prices and cards of a trip. Dates are replaced with "*", because they depend on the current day. */
export const readElements = (screen: ReturnType<typeof createTestScreen>): string[] =>
  screen.read('.partHeading, .card').map((text) => text.replace(/ [A-Z]{3} [A-Z]{3} \d\d/g, ' *'));

/**
 * Returns `response` to all requests to the map service until the mocks are restored. The returned list collects the
 * addresses that were looked up.
 */
export function mockMapService(response: string): (string | null)[] {
  const requestedAddresses: (string | null)[] = [];
  const { open } = XMLHttpRequest.prototype;
  vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (this: XMLHttpRequest, method, address) {
    requestedAddresses.push(new URL(address).searchParams.get('q'));
    open.call(this, method, `data:,${response}`, true);
  });
  Object.assign(globalThis, { locationHost: 'maps.example' });
  return requestedAddresses;
}
