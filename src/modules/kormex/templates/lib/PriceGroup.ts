/** One amount, in one or two currencies. */
export interface PriceGroup {
  label: string;
  prices: string[];
  isTotal?: boolean;
}
