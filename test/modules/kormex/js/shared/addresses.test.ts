/*
 * Checks that an address reaches the system browser only if its scheme fits the requested kind;
 * without a kind, the web addresses pass.
 */
import { expect, test, vi } from 'vitest';
import { type AddressKind, getSafeAddress, openAddress } from '#kormex/js/shared/addresses';

// Outer white space is trimmed, but the case of the scheme is kept. An address without a scheme
// and a list that contains a good address both give null.
test.each<[unknown, AddressKind | undefined, string | null]>([
  ['https://site.example/a?b=c', undefined, 'https://site.example/a?b=c'],
  [' HTTP://site.example\n', 'web', 'HTTP://site.example'],
  ['tel:+33123', 'tel', 'tel:+33123'],
  ['mailto:desk@site.example', 'mailto', 'mailto:desk@site.example'],
  ['tel:+33123', undefined, null],
  ['https://site.example', 'mailto', null],
  ['javascript:alert(1)//https://site.example', undefined, null],
  ['java\nscript:alert(1)', undefined, null],
  ['data:text/html,x', undefined, null],
  ['//site.example', undefined, null],
  [['https://site.example'], undefined, null],
])('checks the address %j of the kind %s before opening it: %j', (address, kind, checked) => {
  const open = vi.fn();
  globalThis.plugins = { systemBrowser: { open } };
  expect(getSafeAddress(address, kind)).toBe(checked);
  openAddress(address, kind);
  // A refused address must cause no call at all, not a call with null.
  expect(open.mock.calls).toEqual(checked ? [[checked]] : []);
});
