export interface DecimalFormatSymbols {
  decimalSeparator: string;
  groupingSeparator: string;
  /** Typed numbers are refused when their groups don't fit the pattern. */
  strictGrouping: boolean;
}
