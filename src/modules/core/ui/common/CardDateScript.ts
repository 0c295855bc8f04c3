import { readCardDate } from '#kormex/js/dates/readCardDate';
import type { ServerDate } from '#kormex/records/ServerDate';

interface CardDateData {
  /** "right" aligns the date to the right. Any other value aligns it to the left. */
  align?: string;
  /** The date to show. If it is missing, the current date is shown. */
  dateToDisplay?: Date | ServerDate | null;
  /** The size of the text: "small", "normal" or "large". */
  sizeToDisplay?: string | null;
  /** Whether to show the time of day, too. */
  time?: boolean;
  alignmentToAppend?: string;
}

/** Shows a date like a page of a calendar, with a large number for the day. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.common.CardDateScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Type'],
  $fields: {} as { data: CardDateData },
  $prototype: {
    $dataReady(): void {
      const { data } = this;
      data.alignmentToAppend = data.align === 'right' ? 'rightAlign' : 'leftAlign';
      data.dateToDisplay ??= new Date();
      data.sizeToDisplay ??= '';
    },

    format(date: Date): string {
      return vanto.utils.Date.format(date, 'EEE dd MMM yyy');
    },

    /** Splits a date such as "Wed 08 Oct 2014" into its parts. The names are returned in capital letters. */
    parseDateComponents(text: string): { weekDay: string; day: string; month: string } {
      const [weekDay, day, month] = text.split(' ');
      return { weekDay: weekDay.toUpperCase(), day, month: month.toUpperCase() };
    },

    getTheDate(value: Date | ServerDate): Date | null {
      return readCardDate(value, this);
    },
  },
});
