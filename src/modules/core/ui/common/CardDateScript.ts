import { readCardDate } from '#kormex/records/readCardDate';
import type { ServerDate } from '#kormex/records/ServerDate';

interface CardDateData {
  /** "right", else the block stands at the left. */
  align?: string;
  /** The date on the card; now when missing. */
  dateToDisplay?: Date | ServerDate | null;
  /** "small", "normal" or "large". */
  sizeToDisplay?: string | null;
  /** Shows the time of day as well. */
  time?: boolean;
  alignmentToAppend?: string;
}

/** A date as on a calendar leaf. */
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

    /** Takes a text such as "Wed 08 Oct 2014". */
    parseDateComponents(text: string): { weekDay: string; day: string; month: string } {
      const [weekDay, day, month] = text.split(' ');
      return { weekDay: weekDay.toUpperCase(), day, month: month.toUpperCase() };
    },

    getTheDate(value: Date | ServerDate): Date | null {
      return readCardDate(value, this);
    },
  },
});
