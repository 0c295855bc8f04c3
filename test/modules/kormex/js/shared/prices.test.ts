import { expect, test } from 'vitest';
import {
  addAmounts,
  writeBagPrice,
  writeExactPrice,
  writePrice,
  writeSums,
  writeTotal,
} from '#kormex/js/shared/prices';

test.each([
  [123.456, 'EUR', '123.46 EUR', '123.46 EUR'],
  ['50.0', 'EUR', '50 EUR', '50.00 EUR'],
  ['1,234.50', 'USD', '1234.5 USD', '1234.50 USD'],
  ['22.375', 'KWD', '22.375 KWD', '22.375 KWD'],
  ['12,50', 'EUR', '12,50 EUR', '12,50 EUR'],
  ['0,234', 'EUR', '0,234 EUR', '0,234 EUR'],
  ['on request', null, 'on request', 'on request'],
  [null, 'EUR', '', ''],
  [0, 'EUR', '0 EUR', '0.00 EUR'],
])('formats %s %s as "%s", or as "%s" with all decimals', (amount, code, short, exact) => {
  expect([writePrice(amount, code), writeExactPrice(amount, code)]).toEqual([short, exact]);
});

test('writes the currency before the price of a bag, if it is known', () => {
  const write = (currencyCode?: string | null) => writeBagPrice({ currencyCode, totalAmount: '30' });
  expect([write('EUR'), write(null)]).toEqual(['EUR 30', '30']);
});

test('adds amounts as numbers, and returns no sum if an amount is unknown', () => {
  expect(addAmounts(['359', 486, '1,219.54'])).toBe(2064.54);
  expect([addAmounts(['359', null]), addAmounts(['359', '12,50'])]).toEqual([undefined, undefined]);
  const charges = [
    { amount: '100', code: 'EUR' },
    { amount: 80, code: 'GBP' },
    { amount: 2.5, code: 'EUR' },
  ];
  expect(writeSums(charges)).toEqual(['102.50 EUR', '80.00 GBP']);
  expect(writeSums([...charges, { amount: '?', code: 'GBP' }])).toEqual([]);
  expect([writeTotal('120.5', 'EUR'), writeTotal('0', 'EUR')]).toEqual(['120.50 EUR', '0 EUR']);
});
