/** A day in the calendar's model. The optional flags are either true or missing. */
export interface CalendarDay {
  /** The date of the day, at noon. With midnight, a change of the clocks could turn it into the date of another day. */
  jsDate: Date;
  label: string;
  monthKey: string;
  isSelectable: boolean;
  isSelected?: boolean;
  isWeekend?: boolean;
  isToday?: boolean;
  isFirstOfMonth?: boolean;
  isLastOfMonth?: boolean;
}
