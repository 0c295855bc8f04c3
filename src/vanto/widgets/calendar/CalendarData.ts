import type { CalendarModel } from './CalendarModel';
import type { CalendarSettings } from './CalendarSettings';

/** The data of a calendar: its settings, and the model with the months, weeks and days that are built from them. */
export interface CalendarData {
  settings: CalendarSettings;
  calendar: CalendarModel;
}
