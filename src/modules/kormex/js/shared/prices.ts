import type { Amount } from '#kormex/records/Amount';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';

type Given = Amount | null | undefined;
type Code = string | null | undefined;

export interface Charge {
  amount?: Given;
  code: Code;
}

const numberForm = /^-?(\d+|[1-9]\d{0,2}(,\d{3})+)(\.\d*)?$/;

/** The currencies with three decimals. All other currencies are treated as having two. */
const exactCurrencies = ['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'];

/**
 * Reads an amount, which the booking site may send as a string, such as "1,234.50". Returns undefined if the amount is
 * missing, or if it can't be read with certainty, as in "12,50".
 */
export function readAmount(amount: Given): number | undefined {
  if (typeof amount === 'number') return Number.isFinite(amount) ? amount : undefined;
  const text = amount?.trim() ?? '';
  return numberForm.test(text) ? Number(text.replaceAll(',', '')) : undefined;
}

/** Adds amounts. Returns undefined if one of them can't be read, since the sum of the others would be too low. */
export function addAmounts(amounts: Given[]): number | undefined {
  const numbers = amounts.flatMap((amount) => readAmount(amount) ?? []);
  return numbers.length === amounts.length ? numbers.reduce((sum, number) => sum + number, 0) : undefined;
}

/** Formats a price without decimals or currency, such as "121". An amount that can't be read is returned unchanged. */
export function writeAmount({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): string {
  const amount = readAmount(displayedAmount);
  return String(amount === undefined ? (displayedAmount ?? '') : Math.round(amount));
}

/** Formats a price without decimals, such as "121 EUR". */
export const writeWholePrice = (price: Pick<OfferPrice, 'displayedAmount' | 'currency'>): string =>
  writeGivenPrice(writeAmount(price), price.currency.code);

/**
 * Formats a price with the amount exactly as the booking site sent it, such as "30 EUR". Returns an empty string if
 * there is no amount.
 */
export const writeGivenPrice = (amount: Given, code?: Code): string =>
  (amount ?? '') === '' ? '' : `${amount} ${code ?? ''}`.trim();

/** Like `writeGivenPrice`, but with the currency first, such as "EUR 30". */
export const writeBagPrice = (price?: { currencyCode?: Code; totalAmount?: Given } | null): string =>
  writeGivenPrice(price?.totalAmount) && `${price?.currencyCode ?? ''} ${price?.totalAmount}`.trim();

function write(amount: Given, code: Code, writeNumber: (number: number, decimals: number) => Amount): string {
  const number = readAmount(amount);
  const decimals = exactCurrencies.includes(code ?? '') ? 3 : 2;
  return writeGivenPrice(number === undefined ? amount : writeNumber(number, decimals), code);
}

/** Formats a price without trailing zeros, such as "120.5 EUR". */
export const writePrice = (amount: Given, code?: Code): string =>
  write(amount, code, (number, decimals) => Math.round(number * 10 ** decimals) / 10 ** decimals);

/** Formats a price with all its decimals, such as "120.50 EUR". */
export const writeExactPrice = (amount: Given, code?: Code): string =>
  write(amount, code, (number, decimals) => number.toFixed(decimals));

/**
 * Formats a total with all its decimals, such as "120.50 EUR". A total that isn't positive is shown as the booking site
 * sent it, for example as "0 EUR".
 */
export const writeTotal = (amount: Given, code?: Code): string =>
  (readAmount(amount) ?? 0) > 0 ? writeExactPrice(amount, code) : writeGivenPrice(amount, code);

/** Adds up the charges and formats one total for each currency. Returns an empty list if an amount can't be read. */
export function writeSums(charges: Charge[]): string[] {
  const totals = new Map<Code, number>();
  for (const { amount, code } of charges) {
    const number = readAmount(amount);
    if (number === undefined) return [];
    totals.set(code, (totals.get(code) ?? 0) + number);
  }
  return [...totals].map(([code, total]) => writeExactPrice(total, code));
}
