import { beforeEach, describe } from 'vitest';
import type { Phone } from './application';

/** Who sends the server actions, what is evaluated in the page to make it so, and how the browser calls such requests. */
export const transports = [
  ["the phone's HTTP client", 'true', 'fetch'],
  ['the framework', 'delete plugins.nativeHttpRequest', 'xhr'],
];

/** Runs those tests once for each sender. */
export function describeTransports(phone: Phone, defineTests: (requestType: string) => void): void {
  describe.each(transports)('with requests of %s', (_sender, prepare, requestType) => {
    beforeEach(async () => {
      await phone.page.addInitScript(`document.addEventListener('deviceready', () => { ${prepare} }, true)`);
    });
    defineTests(requestType);
  });
}

/** Runs those tests with the sample site's whole answers, with as little as it must say, and with the same in other forms. */
export function describeSites(phone: Phone, defineTests: () => void): void {
  describe.each([
    ['whole', undefined],
    ['lean', 'lean'],
    ['varied', 'varied'],
  ])('with %s answers', (_kind, fault) => {
    beforeEach(() => phone.setFault(fault));
    defineTests();
  });
}
