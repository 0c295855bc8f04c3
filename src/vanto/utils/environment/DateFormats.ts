import type { Format } from './Format';

export interface DateFormats {
  /** How an ambiguous date such as "3/4" is read. */
  dateBeforeMonth: boolean;
  shortFormat: Format;
  mediumFormat: Format;
  longFormat: Format;
  fullFormat: Format;
}
