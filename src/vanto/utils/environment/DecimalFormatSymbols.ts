export interface DecimalFormatSymbols {
  decimalSeparator: string;
  groupingSeparator: string;
  /**
   * Whether to reject typed numbers whose digits are grouped incorrectly, such as "12,34" for groups of three digits.
   */
  strictGrouping: boolean;
}
