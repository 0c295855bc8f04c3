import type { Amount } from '#kormex/records/Amount';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';

type OptionalAmount = Amount | null | undefined;
type Code = string | null | undefined;

export interface Charge {
  amount?: OptionalAmount;
  code: Code;
}

const numberPattern = /^-?(\d+|[1-9]\d{0,2}(,\d{3})+)(\.\d*)?$/;

/** The currencies with three decimals. All other currencies are treated as having two. */
const threeDecimalCurrencies = ['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'];

/**
 * Reads an amount, which the booking site may send as a string, such as "1,234.50". Returns undefined if the amount is
 * missing, or if it can't be read with certainty, as in "12,50".
 */
export function parseAmount(amount: OptionalAmount): number | undefined {
  if (typeof amount === 'number') return Number.isFinite(amount) ? amount : undefined;
  const text = amount?.trim() ?? '';
  return numberPattern.test(text) ? Number(text.replaceAll(',', '')) : undefined;
}

/** Adds amounts. Returns undefined if one of them can't be read, since the sum of the others would be too low. */
export function addAmounts(amounts: OptionalAmount[]): number | undefined {
  const numbers = amounts.flatMap((amount) => parseAmount(amount) ?? []);
  return numbers.length === amounts.length ? numbers.reduce((sum, number) => sum + number, 0) : undefined;
}

/** Formats a price without decimals or currency, such as "121". An amount that can't be read is returned unchanged. */
export function formatWholeAmount({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): string {
  const amount = parseAmount(displayedAmount);
  return String(amount === undefined ? (displayedAmount ?? '') : Math.round(amount));
}

/** Formats a price without decimals, such as "121 EUR". */
export const formatWholePrice = (price: Pick<OfferPrice, 'displayedAmount' | 'currency'>): string =>
  formatRawPrice(formatWholeAmount(price), price.currency.code);

/**
 * Formats a price with the amount exactly as the booking site sent it, such as "30 EUR". Returns an empty string if
 * there is no amount.
 */
export const formatRawPrice = (amount: OptionalAmount, currencyCode?: Code): string =>
  (amount ?? '') === '' ? '' : `${amount} ${currencyCode ?? ''}`.trim();

/** Like `formatRawPrice`, but with the currency first, such as "EUR 30". */
export const formatCurrencyFirstPrice = (
  price?: { currencyCode?: Code; totalAmount?: OptionalAmount } | null,
): string => formatRawPrice(price?.totalAmount) && `${price?.currencyCode ?? ''} ${price?.totalAmount}`.trim();

function formatAmountWithCurrency(
  amount: OptionalAmount,
  currencyCode: Code,
  formatNumber: (number: number, decimals: number) => Amount,
): string {
  const number = parseAmount(amount);
  const decimals = threeDecimalCurrencies.includes(currencyCode ?? '') ? 3 : 2;
  return formatRawPrice(number === undefined ? amount : formatNumber(number, decimals), currencyCode);
}

/** Formats a price without trailing zeros, such as "120.5 EUR". */
export const formatPrice = (amount: OptionalAmount, currencyCode?: Code): string =>
  formatAmountWithCurrency(
    amount,
    currencyCode,
    (number, decimals) => Math.round(number * 10 ** decimals) / 10 ** decimals,
  );

/** Formats a price with all its decimals, such as "120.50 EUR". */
export const formatPriceWithDecimals = (amount: OptionalAmount, currencyCode?: Code): string =>
  formatAmountWithCurrency(amount, currencyCode, (number, decimals) => number.toFixed(decimals));

/**
 * Formats a total with all its decimals, such as "120.50 EUR". A total that isn't positive is shown as the booking site
 * sent it, for example as "0 EUR".
 */
export const formatTotal = (amount: OptionalAmount, currencyCode?: Code): string =>
  (parseAmount(amount) ?? 0) > 0 ? formatPriceWithDecimals(amount, currencyCode) : formatRawPrice(amount, currencyCode);

/** Adds up the charges and formats one total for each currency. Returns an empty list if an amount can't be read. */
export function formatTotalsByCurrency(charges: Charge[]): string[] {
  const totals = new Map<Code, number>();
  for (const { amount, code } of charges) {
    const number = parseAmount(amount);
    if (number === undefined) return [];
    totals.set(code, (totals.get(code) ?? 0) + number);
  }
  return [...totals].map(([code, total]) => formatPriceWithDecimals(total, code));
}
