import type { CalendarModel } from './CalendarModel';
import type { CalendarSettings } from './CalendarSettings';

/** The data of a calendar controller. */
export interface CalendarData {
  settings: CalendarSettings;
  calendar: CalendarModel;
}
