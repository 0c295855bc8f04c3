import type { Format } from './Format';

export interface DateFormats {
  /** Whether an ambiguous date such as "3/4" begins with the day rather than the month. */
  dateBeforeMonth: boolean;
  shortFormat: Format;
  mediumFormat: Format;
  longFormat: Format;
  fullFormat: Format;
}
