/*
 * Checks how amounts, given as numbers or as text, are formatted, added and grouped by currency,
 * and what happens when an amount cannot be read as a number.
 */
import { expect, test } from 'vitest';
import {
  addAmounts,
  formatCurrencyFirstPrice,
  formatPrice,
  formatPriceWithDecimals,
  formatTotal,
  formatTotalsByCurrency,
} from '#kormex/js/shared/prices';

// A comma is accepted as a thousands separator, as in "1,234.50". "12,50" and "0,234" do not fit
// that form, so they stay as written. The currency sets the number of decimals: three for KWD.
// Zero is an amount, but null gives an empty text without the currency.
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
  expect([formatPrice(amount, code), formatPriceWithDecimals(amount, code)]).toEqual([short, exact]);
});

test('writes the currency before the price of a bag, if it is known', () => {
  const write = (currencyCode?: string | null) => formatCurrencyFirstPrice({ currencyCode, totalAmount: '30' });
  expect([write('EUR'), write(null)]).toEqual(['EUR 30', '30']);
});

test('adds amounts as numbers, and returns no sum if an amount is unknown', () => {
  expect(addAmounts(['359', 486, '1,219.54'])).toBe(2064.54);
  // An unknown amount makes the sum undefined, because a partial sum would look like a valid
  // total.
  expect([addAmounts(['359', null]), addAmounts(['359', '12,50'])]).toEqual([undefined, undefined]);
  const charges = [
    { amount: '100', code: 'EUR' },
    { amount: 80, code: 'GBP' },
    { amount: 2.5, code: 'EUR' },
  ];
  // Currencies keep the order of their first appearance, and the two EUR charges become 100 + 2.5
  // = 102.50.
  expect(formatTotalsByCurrency(charges)).toEqual(['102.50 EUR', '80.00 GBP']);
  // One unreadable GBP amount empties the whole list, including the EUR total.
  expect(formatTotalsByCurrency([...charges, { amount: '?', code: 'GBP' }])).toEqual([]);
  expect([formatTotal('120.5', 'EUR'), formatTotal('0', 'EUR')]).toEqual(['120.50 EUR', '0 EUR']);
});
