/** The parts of a number pattern such as "#,##0.00". */
export interface NumberPattern {
  /** Whether the currency symbol precedes the number. */
  currencyBegin: boolean;
  currencyEnd: boolean;
  integer: string;
  decimal: string;
  minIntLen: number;
  hasGrouping: boolean;
  /** The size of every digit group except the first; 0 if the sizes differ. */
  regularGroup: number;
  minDecLen: number;
  maxDecLen: number;
}
