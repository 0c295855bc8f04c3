import type { Format } from '#vanto/utils/environment/Format';

export interface CalendarSettings {
  /** The selected day. */
  value?: Date | null;
  /** First and last selectable day. */
  minValue?: Date | null;
  maxValue?: Date | null;
  /** Months or weeks. */
  displayUnit: 'M' | 'W';
  numberOfUnits: number;
  /** A day of the first unit shown. */
  startDate: Date;
  /** 0 is Sunday. */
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
