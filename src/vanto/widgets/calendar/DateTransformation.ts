/** The way from one date to another: some units on or back, a limit of the calendar, or the date itself. */
export interface DateTransformation {
  increment?: number;
  /** Months, days, or else weeks. */
  incrementUnit?: string;
  refDate?: 'minValue' | 'maxValue';
  date?: Date | null;
}
