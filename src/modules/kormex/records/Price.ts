import type { Amount } from './Amount';
export interface Currency {
  /** ISO 4217. */
  code: string;
  name: string;
  symbol: string | null;
}

/** The price of a trip or of one of its parts. */
export interface Price {
  /** What the screens show. */
  totalAmount: Amount | null;
  priceWithTax: number;
  priceWithoutTax: number | null;
  currency: Currency;
  formattedPriceWithCurrency: string | null;
}
