/*
 * Tests the parsing of query strings and the lookup of single parameters in the page's address.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());

test('parseQueryString returns the parameters of a query string', () => {
  const { QueryString } = vanto.utils;
  // `%61` decodes to `a`, so the later value 2 replaces 1, and a key without a value gets its own
  // name.
  expect({ ...QueryString.parseQueryString('?a=1&b&c=x=y&d=%C3%A9&%61=2') }).toEqual({
    a: '2',
    b: 'b',
    c: 'c',
    d: 'é',
  });
  expect({ ...QueryString.parseQueryString('?a=100%&b=%20') }).toEqual({ a: '100%', b: ' ' });
  expect({ ...QueryString.parseQueryString(undefined) }).toEqual({});
});

test('getKeyValue reads the address of the page only once', () => {
  const { pathname, search, hash } = location;
  // This must be the first lookup in the page, because the parameters are kept from then on; the
  // second lookup still sees the code after the address is restored.
  history.replaceState(null, '', `${pathname}?code=A%26B${hash}`);
  expect(vanto.utils.QueryString.getKeyValue('code')).toBe('A&B');
  history.replaceState(null, '', pathname + search + hash);
  expect(vanto.utils.QueryString.getKeyValue('code')).toBe('A&B');
  expect(vanto.utils.QueryString.getKeyValue('constructor')).toBeUndefined();
});
