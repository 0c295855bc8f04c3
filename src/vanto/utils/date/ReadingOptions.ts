import type { InputPattern } from './InputPattern';

/** How a typed date is to be read. */
export interface ReadingOptions {
  /** Tried before the general rules. */
  inputPattern?: InputPattern | readonly InputPattern[];
  /** The pattern in which the field shows its date, tried when there is no input pattern. */
  outputPattern?: InputPattern | readonly InputPattern[];
  /** What offsets such as "+3" count from; today when absent. */
  referenceDate?: Date;
  /** How "3/4" is read; as the settings say when absent. */
  isDateBeforeMonth?: boolean;
  /** Reads a month and a year only. */
  isMonthYear?: boolean;
  yearBeforeMonth?: boolean;
}
