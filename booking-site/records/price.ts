import type { Currency, Price } from '#kormex/records/Price';
import { type CurrencyCode, currencies } from '../data/places';
import type { Buyer } from '../offers/Buyer';

export const createCurrency = (code: CurrencyCode): Currency => {
  const { name, symbol } = currencies[code];
  return { code, name, symbol };
};

export const roundToCents = (amount: number): number => Math.round(amount * 100) / 100;

export const convertCurrency = (amount: number, from: CurrencyCode, to: CurrencyCode): number =>
  from === to ? amount : (amount * currencies[from].euros) / currencies[to].euros;

/** Returns an amount in its own currency and, if that is different, in the other currency. */
export const convertToBothCurrencies = (
  amount: number,
  own: CurrencyCode,
  other: CurrencyCode,
): { amount: number; code: CurrencyCode }[] =>
  [...new Set([own, other])].map((code) => ({ amount: roundToCents(convertCurrency(amount, own, code)), code }));

/**
 * Returns an amount in the traveller's currency and, if that is different, in the currency of the company's accounts.
 */
export const createAmountsInBothCurrencies = (
  sum: number,
  { currency, policy }: Buyer,
): { amount: number; currency: Currency }[] =>
  convertToBothCurrencies(sum, currency, policy.currency).map(({ amount, code }) => ({
    amount,
    currency: createCurrency(code),
  }));

export const formatAmount = (amount: number, code: CurrencyCode): string =>
  `${currencies[code].symbol}${amount.toFixed(2)}`;

export function createPrice(amount: number, currency: CurrencyCode, amountWithoutTax: number | null = null): Price {
  const totalAmount = roundToCents(amount);
  return {
    totalAmount,
    priceWithTax: totalAmount,
    priceWithoutTax: amountWithoutTax,
    currency: createCurrency(currency),
    formattedPriceWithCurrency: formatAmount(totalAmount, currency),
  };
}
