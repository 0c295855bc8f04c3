/** A price with its label. `prices` contains a formatted price for each currency. */
export interface PriceGroup {
  label: string;
  prices: string[];
  isTotal?: boolean;
}
