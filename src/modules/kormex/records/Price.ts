import type { Amount } from './Amount';
export interface Currency {
  /** The ISO 4217 code, such as "EUR". */
  code: string;
  name: string;
  symbol: string | null;
}

/** The price of a trip or of one of its parts. */
export interface Price {
  /** The amount that the pages show. */
  totalAmount: Amount | null;
  priceWithTax: number;
  priceWithoutTax: number | null;
  currency: Currency;
  formattedPriceWithCurrency: string | null;
}
