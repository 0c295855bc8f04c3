import { beforeEach, describe } from 'vitest';
import type { Phone } from './application';

/**
 * The two ways to send server actions. Each entry has the name of the sender, the code that selects it when the page
 * evaluates it, and the resource type that the browser reports for its requests.
 */
export const transports = [
  ["the phone's HTTP client", 'true', 'fetch'],
  ['the framework', 'delete plugins.nativeHttpRequest', 'xhr'],
];

/** Defines the given tests once for each way to send server actions. */
export function describeTransports(phone: Phone, defineTests: (requestType: string) => void): void {
  describe.each(transports)('with requests sent by %s', (_sender, setupScript, requestType) => {
    beforeEach(async () => {
      await phone.page.addInitScript(`document.addEventListener('deviceready', () => { ${setupScript} }, true)`);
    });
    defineTests(requestType);
  });
}

/**
 * Defines the given tests three times: with the complete responses of the sample booking site, with responses reduced
 * to the minimum that a site must send, and with the same data in other forms.
 */
export function describeResponseVariants(phone: Phone, defineTests: () => void): void {
  describe.each([
    ['complete', undefined],
    ['minimal', 'lean'],
    ['differently formatted', 'varied'],
  ])('with %s responses', (_kind, fault) => {
    beforeEach(() => phone.setFault(fault));
    defineTests();
  });
}
