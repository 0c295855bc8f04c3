/**
 * Describes how to change a date in a calendar: by a number of days, weeks or months (`increment`), to the first or
 * last selectable day (`refDate`), or to the given `date`.
 */
export interface DateTransformation {
  increment?: number;
  /** The unit of `increment`: "M" for months, "D" for days, anything else for weeks. */
  incrementUnit?: string;
  refDate?: 'minValue' | 'maxValue';
  date?: Date | null;
}
