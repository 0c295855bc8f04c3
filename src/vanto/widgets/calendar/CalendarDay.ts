/** A flag that does not hold is absent. */
export interface CalendarDay {
  /** The day at noon, so that a change of the clock does not lead to another day. */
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
