/*
 * Tests how `vanto.utils.Number` writes numbers by a pattern and reads typed text back, and how
 * both depend on the settings passed through `set`. An invalid setting logs an error, and work
 * goes on with the last valid values or the defaults. The order in `beforeAll` matters, because it
 * formats a price while no valid separators have ever been set. Interpretation yields a plain
 * string without grouping, which `toNumber` then converts.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { ApplicationSettings } from '#vanto/core/ApplicationSettings';
import type { DecimalFormatSymbols } from '#vanto/utils/environment/DecimalFormatSymbols';

const set = (settings: Partial<ApplicationSettings>): void => vanto.core.AppEnvironment.setEnvironment(settings);
const invalid = (what: string, bean: string): string =>
  `The format used for ${what} is invalid, please check bean vanto.utils.environment.NumberCfgBeans.${bean}`;

/** A price that was formatted before the settings had ever contained valid separators. */
let firstPrice: string;

beforeAll(async () => {
  await startFramework({ debug: false });
  await load('vanto.utils.environment.Number');
  // The grouping separator is missing, which makes the setting invalid despite the cast. It is set
  // before `vanto.utils.Number` is loaded, so the formatter starts with nothing but default
  // separators.
  set({ decimalFormatSymbols: { decimalSeparator: ',' } as DecimalFormatSymbols });
  await load('vanto.utils.Number');
  firstPrice = vanto.utils.Number.formatCurrency(1234.5, '#,##0.00');
  expect(takeErrors()).toEqual([invalid('decimalSeparator', 'DecimalFormatSymbols')]);
});
beforeEach(() => {
  vanto.core.AppEnvironment.setEnvironment({});
});

test('numbers are formatted according to a pattern, and an invalid pattern logs an error', () => {
  // Halves are rounded away from zero (0.5 gives 1, -2.5 gives -3), but 1.005 gives 1.00 because
  // its binary value is slightly below 1.005. In `#,##,###` the last group has three digits and
  // the one before it two. Without a pattern, up to six decimals are kept, and text that is no
  // number comes back unchanged.
  const cases: [value: number | string, pattern: string | null, text: string][] = [
    [1234567.891, '#,##0.00', '1,234,567.89'],
    [-0.5, '#,##0.00', '-0.50'],
    [7, '#,##0.00', '7.00'],
    [7, '000', '007'],
    [12345678, '#,##,###', '123,45,678'],
    [123, '#,##,###', '123'],
    [-0.4, '0', '-0'],
    [0.5, '0', '1'],
    [-2.5, '0', '-3'],
    [1.005, '0.00', '1.00'],
    [0.5, '#.##', '0.5'],
    [1.5, '#.0#', '1.5'],
    [1.999, '#.##', '2'],
    [1e21, '#,##0', '1,000,000,000,000,000,000,000'],
    [0.00000016, '0.0000000', '0.0000002'],
    [12.1234567, null, '12.123457'],
    [12, null, '12'],
    ['12.5', '0.00', '12.50'],
    ['abc', '0', 'abc'],
    ['', '0', ''],
  ];
  for (const [value, pattern, text] of cases) expect(vanto.utils.Number.formatNumber(value, pattern)).toBe(text);
  expect(takeErrors()).toEqual([]);

  // Literal text, a missing integer digit, a space and a comma among the decimals each make a
  // pattern invalid; the result is then an empty string and one logged error.
  for (const pattern of ['0 EUR', '.0', '# ##0', '#,##0.0,0']) {
    expect(vanto.utils.Number.isValidPattern(pattern)).toBe(false);
    expect(vanto.utils.Number.formatCurrency(1, pattern)).toBe('');
    expect(takeErrors()).toEqual([invalid('formatCurrency', 'CurrencyFormatsCfg')]);
  }
});

test('formatCurrency uses the currency settings of the application', () => {
  const { formatCurrency } = vanto.utils.Number;
  // Taken off its object, the method would lose `this`, so it is bound again.
  const format = formatCurrency.bind(vanto.utils.Number);
  expect([format(1234.5), vanto.utils.Number.isValidPattern('')]).toEqual(['1234.5', true]);
  set({ currencyFormats: { currencyFormat: () => '¤#,##0.00', currencySymbol: 'EUR' } });
  expect(format(1234.5)).toBe('EUR1,234.50');
  expect(format(1234.5, '#,##0.00¤')).toBe('1,234.50EUR');
  expect(format(1234.5, '0')).toBe('1235');

  // The format is neither a string nor a function, so the whole setting is refused, including USD,
  // and the EUR format set before stays in use.
  set({ currencyFormats: { currencyFormat: 5 as never, currencySymbol: 'USD' } });
  expect(takeErrors()).toEqual([invalid('currencyFormat', 'CurrencyFormatsCfg')]);
  expect(format(1)).toBe('EUR1.00');
});

test('interpretNumber reads numbers in the forms that people type', () => {
  const numbers = vanto.utils.Number;
  const french = { decimalSeparator: ',', groupingSeparator: ' ' };
  const german = { decimalSeparator: ',', groupingSeparator: '.' };
  const strict = { strictGrouping: true };
  // Without strict grouping, separators are simply dropped: `12,34` gives 1234, and with German
  // symbols `1234.5` gives 12345. With it, the groups must fit the pattern, so `1,2345` is refused
  // for `#,##0.00`, and a pattern without groups allows no separator.
  const cases: [
    text: string,
    plain: string | null,
    pattern?: string | null,
    symbols?: Partial<DecimalFormatSymbols>,
  ][] = [
    ['1,234.5', '1234.5'],
    ['+1,234', '+1234'],
    ['12,34', '1234'],
    ['1.234,5', null],
    [',123', null],
    ['12a', null],
    ['1.234,5', '1234.5', null, german],
    ['1234.5', '12345', null, german],
    ['1234.5', null, null, french],
    ['1 234,5', '1234.5', null, french],
    ['1,234.5', '1234.5', '#,##0.00', strict],
    ['12,34', null, '#,##0.00', strict],
    ['1,2345', null, '#,##0.00', strict],
    ['1234,567', null, '#,##0.00', strict],
    ['1,234', null, '0.00', strict],
    ['-12,34,567.8', '-1234567.8', '#,##,##0.0', strict],
    ['1,234,567', null, '#,##,##0.0', strict],
    ['12,34,567', '1234567', '#,#,##,##0', strict],
  ];
  for (const [text, plain, pattern, symbols] of cases) {
    expect(numbers.interpretNumber(text, pattern, symbols), text).toBe(plain);
  }
  expect(
    ['12', '-3.5', '+7', '.5', '12.', '-.5', '1,2', '1e3', ' 1', ''].map((text) => numbers.toNumber(text)),
  ).toEqual([12, -3.5, 7, 0.5, 12, null, null, null, null, null]);
});

test('interpretNumber reads the numbers that formatNumber writes, with the separators of several countries', () => {
  // Each string holds two characters, the decimal separator and then the grouping separator.
  for (const [decimalSeparator, groupingSeparator] of ['.,', ',.', ', ', ".'", ',\u202f']) {
    set({ decimalFormatSymbols: { decimalSeparator, groupingSeparator, strictGrouping: true } });
    for (const value of [0, -0.05, 1234.5, 1234567.89]) {
      const text = vanto.utils.Number.formatNumber(value, '#,##0.00');
      const plain = vanto.utils.Number.interpretNumber(text, '#,##0.00') as string;
      expect(vanto.utils.Number.toNumber(plain)).toBe(value);
    }
  }
  set({ decimalFormatSymbols: { decimalSeparator: ',' } as DecimalFormatSymbols });
  expect(takeErrors()).toEqual([invalid('decimalSeparator', 'DecimalFormatSymbols')]);
  // The refused setting leaves the last valid pair from the loop in force: a decimal comma and the
  // narrow space U+202F.
  expect(vanto.utils.Number.formatNumber(1234.5, '#,##0.0')).toBe('1\u202f234,5');
});

test('prices can be formatted even if the settings have been invalid from the start', () => {
  expect(firstPrice).toBe('1,234.50');
});

test('missing date and time settings have default values', async () => {
  const dates = vanto.utils.environment;
  // `beforeEach` has just passed empty settings, so the values read first are the defaults.
  await load('vanto.utils.environment.Date');
  expect(dates.Date.getFirstDayOfWeek()).toBe(0);
  expect(dates.Date.getDateFormats()).toMatchObject({ dateBeforeMonth: true, longFormat: 'd MMMM yyyy' });
  expect(dates.Date.getTimeFormats()).toEqual({ shortFormat: 'HH:mm', fullFormat: 'HH:mm:ss' });
  vanto.core.AppEnvironment.setEnvironment({ timeFormats: { shortFormat: 'H:mm' } });
  expect(dates.Date.getTimeFormats()).toEqual({ shortFormat: 'H:mm', fullFormat: 'hh:mm:ss' });
});
