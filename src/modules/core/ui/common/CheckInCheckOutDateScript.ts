interface StayData {
  /** The dates are now when missing. */
  departureDate?: Date | null;
  arrivalDate?: Date | null;
  /** "small", "normal" or "large". */
  sizeToDisplay?: string | null;
  /** Shows the times of day as well. */
  time?: boolean;
  /** "day", or the word for what is counted. */
  label?: string | null;
  /** Days between the dates. */
  difference?: number;
  styleForLabel?: string;
}

/**
 * Where the word stands in the calendar, by the size: for "day" after a day or more and otherwise, then the same for
 * other words.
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

/** The first and the last day of a stay, with the days between them. */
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
