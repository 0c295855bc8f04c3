import type { Currency, Price } from '#kormex/records/Price';
import { type CurrencyCode, currencies } from '../data/places';
import type { Buyer } from '../offers/Buyer';

export const writeCurrency = (code: CurrencyCode): Currency => {
  const { name, symbol } = currencies[code];
  return { code, name, symbol };
};

export const round = (amount: number): number => Math.round(amount * 100) / 100;

export const convert = (amount: number, from: CurrencyCode, to: CurrencyCode): number =>
  from === to ? amount : (amount * currencies[from].euros) / currencies[to].euros;

/** Returns an amount in its own currency and, if that is different, in the other currency. */
export const convertToBoth = (
  amount: number,
  own: CurrencyCode,
  other: CurrencyCode,
): { amount: number; code: CurrencyCode }[] =>
  [...new Set([own, other])].map((code) => ({ amount: round(convert(amount, own, code)), code }));

/**
 * Returns an amount in the traveller's currency and, if that is different, in the currency of the company's accounts.
 */
export const writeAmounts = (sum: number, { currency, policy }: Buyer): { amount: number; currency: Currency }[] =>
  convertToBoth(sum, currency, policy.currency).map(({ amount, code }) => ({ amount, currency: writeCurrency(code) }));

export const formatAmount = (amount: number, code: CurrencyCode): string =>
  `${currencies[code].symbol}${amount.toFixed(2)}`;

export function writePrice(amount: number, currency: CurrencyCode, withoutTax: number | null = null): Price {
  const totalAmount = round(amount);
  return {
    totalAmount,
    priceWithTax: totalAmount,
    priceWithoutTax: withoutTax,
    currency: writeCurrency(currency),
    formattedPriceWithCurrency: formatAmount(totalAmount, currency),
  };
}
