import type { InputPattern } from './InputPattern';

/** The options for parsing a date that the user has typed. */
export interface DateParsingOptions {
  /**
   * The pattern or patterns to try first. If none fits, the text is parsed by general rules, which accept "15JAN", for
   * example.
   */
  inputPattern?: InputPattern | readonly InputPattern[];
  /** The pattern in which the field displays its date. It is also used for parsing if `inputPattern` is missing. */
  outputPattern?: InputPattern | readonly InputPattern[];
  /** The date to which a typed number of days, such as "+3", is added. Defaults to today. */
  referenceDate?: Date;
  /** Whether "3/4" means 3 April rather than 4 March. Defaults to the application's date settings. */
  isDateBeforeMonth?: boolean;
  /** True if the user enters only a month and a year. */
  isMonthYear?: boolean;
  yearBeforeMonth?: boolean;
}
