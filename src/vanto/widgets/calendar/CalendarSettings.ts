import type { Format } from '#vanto/utils/environment/Format';

export interface CalendarSettings {
  /** The selected day. */
  value?: Date | null;
  /** `minValue` and `maxValue` are the first and the last day that can be selected. */
  minValue?: Date | null;
  maxValue?: Date | null;
  /** Whether the calendar shows a number of months (M) or weeks (W). */
  displayUnit: 'M' | 'W';
  numberOfUnits: number;
  /** A day in the first month or week that is shown. */
  startDate: Date;
  /** The day on which weeks begin; 0 is Sunday. */
  firstDayOfWeek: number;
  monthLabelFormat: Format;
  dayOfWeekLabelFormat: Format;
  dateLabelFormat: Format;
  completeDateLabelFormat: Format;
  label?: string;
  showWeekNumbers?: boolean;
  showShortcuts: boolean;
  restrainedNavigation: boolean;
  focus?: boolean;
}
