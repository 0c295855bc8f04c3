interface StayData {
  /** The first day of the stay; `arrivalDate` is the last day. A missing date is replaced with the current date. */
  departureDate?: Date | null;
  arrivalDate?: Date | null;
  /** The size of the text and icon: "small", "normal" or "large". */
  sizeToDisplay?: string | null;
  /** Whether to show the time of day, too. */
  time?: boolean;
  /**
   * The word below the number of days. "day" and "DAY" are translated. Any other word, such as "night", is shown as it
   * is, with a plural ending for several days.
   */
  label?: string | null;
  /** The number of days between the two dates. */
  difference?: number;
  styleForLabel?: string;
}

/**
 * The position of the label in the calendar icon, as CSS. Each size has four entries:
 * - the label "day", for stays of at least one day
 * - the label "day", for shorter stays
 * - any other label, for stays of at least one day
 * - any other label, for shorter stays
 */
const positions: Record<string, string[] | undefined> = {
  small: [
    'top:2.9em;left:1.8em;font-size:0.8em;',
    'top:2.4em;left:2em;font-size:0.8em;',
    'top:2.9em;left:1.4em;font-size:0.8em;',
    'top:2.4em;left:1.6em;font-size:0.8em;',
  ],
  large: [
    'top:3.9em;left:0.3em;font-size:1.3em;',
    'top:3.9em;left:0.6em;font-size:1.3em;',
    'top:3.9em;left:0em;font-size:1.3em;',
    'top:3.9em;left:0em;font-size:1.3em;',
  ],
  normal: [
    'top:2.7em;left:0em;font-size:1.1em;',
    'top:2.7em;left:0.2em;font-size:1.1em;',
    'left: 1.3em;top: 2.8em;font-size:1.1em;',
    'left: 1.3em;top: 2.8em;font-size:1.1em;',
  ],
};

/** Shows the first and last day of a stay, with the number of days between them. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.CheckInCheckOutDateScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: StayData },
  $prototype: {
    $dataReady(): void {
      const { data } = this;
      data.arrivalDate ??= new Date();
      data.departureDate ??= new Date();
      data.sizeToDisplay ??= 'normal';
      data.difference = vanto.utils.Date.dayDifference(data.departureDate, data.arrivalDate);
      this.getPosition(data.sizeToDisplay);
    },

    getLabel(count: number): string {
      const { day, days } = this.moduleCtrl.getResourceSet().res.hotelDetails.label;
      return count > 1 ? days : day;
    },

    getPosition(size: string): void {
      const { label, difference = 0 } = this.data;
      const column = (label === 'day' ? 0 : 2) + (difference > 0 ? 0 : 1);
      this.data.styleForLabel = positions[size]?.[column];
    },
  },
});
