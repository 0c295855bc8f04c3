import type { Amount } from '#kormex/records/Amount';
import type { OfferPrice } from '#kormex/records/search/OfferPrice';

type Given = Amount | null | undefined;
type Code = string | null | undefined;

export interface Charge {
  amount?: Given;
  code: Code;
}

const numberForm = /^-?(\d+|[1-9]\d{0,2}(,\d{3})+)(\.\d*)?$/;

/** Currencies with coins of a thousandth; the others are written with two decimals. */
const exactCurrencies = ['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'];

/** A number that the site may write as text, "1,234.50" too. Nothing where there is none, or no certain one. */
export function readAmount(amount: Given): number | undefined {
  if (typeof amount === 'number') return Number.isFinite(amount) ? amount : undefined;
  const text = amount?.trim() ?? '';
  return numberForm.test(text) ? Number(text.replaceAll(',', '')) : undefined;
}

/** Adds amounts. Gives nothing when one of them can't be read: the others alone would be too little. */
export function addAmounts(amounts: Given[]): number | undefined {
  const numbers = amounts.flatMap((amount) => readAmount(amount) ?? []);
  return numbers.length === amounts.length ? numbers.reduce((sum, number) => sum + number, 0) : undefined;
}

/** "121": the lists of flights show no decimals. */
export function writeAmount({ displayedAmount }: Pick<OfferPrice, 'displayedAmount'>): string {
  const amount = readAmount(displayedAmount);
  return String(amount === undefined ? (displayedAmount ?? '') : Math.round(amount));
}

/** "121 EUR". */
export const writeWholePrice = (price: Pick<OfferPrice, 'displayedAmount' | 'currency'>): string =>
  writeGivenPrice(writeAmount(price), price.currency.code);

/** "30 EUR", as the site writes the amount; nothing where it tells none. */
export const writeGivenPrice = (amount: Given, code?: Code): string =>
  (amount ?? '') === '' ? '' : `${amount} ${code ?? ''}`.trim();

/** "EUR 30", in the same way. */
export const writeBagPrice = (price?: { currencyCode?: Code; totalAmount?: Given } | null): string =>
  writeGivenPrice(price?.totalAmount) && `${price?.currencyCode ?? ''} ${price?.totalAmount}`.trim();

function write(amount: Given, code: Code, writeNumber: (number: number, decimals: number) => Amount): string {
  const number = readAmount(amount);
  const decimals = exactCurrencies.includes(code ?? '') ? 3 : 2;
  return writeGivenPrice(number === undefined ? amount : writeNumber(number, decimals), code);
}

/** "120.5 EUR". */
export const writePrice = (amount: Given, code?: Code): string =>
  write(amount, code, (number, decimals) => Math.round(number * 10 ** decimals) / 10 ** decimals);

/** "120.50 EUR". */
export const writeExactPrice = (amount: Given, code?: Code): string =>
  write(amount, code, (number, decimals) => number.toFixed(decimals));

/** "120.50 EUR", but "0 EUR". */
export const writeTotal = (amount: Given, code?: Code): string =>
  (readAmount(amount) ?? 0) > 0 ? writeExactPrice(amount, code) : writeGivenPrice(amount, code);

/** What they cost together, in each of their currencies; nothing when one of them can't be read. */
export function writeSums(charges: Charge[]): string[] {
  const totals = new Map<Code, number>();
  for (const { amount, code } of charges) {
    const number = readAmount(amount);
    if (number === undefined) return [];
    totals.set(code, (totals.get(code) ?? 0) + number);
  }
  return [...totals].map(([code, total]) => writeExactPrice(total, code));
}
