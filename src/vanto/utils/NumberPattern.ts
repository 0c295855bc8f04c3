/** A number pattern such as "#,##0.00", taken apart. */
export interface NumberPattern {
  /** The currency symbol stands before the number. */
  currencyBegin: boolean;
  currencyEnd: boolean;
  integer: string;
  decimal: string;
  minIntLen: number;
  hasGrouping: boolean;
  /** Size of every group but the first; 0 when they differ. */
  regularGroup: number;
  minDecLen: number;
  maxDecLen: number;
}
