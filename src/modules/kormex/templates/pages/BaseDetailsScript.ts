import type { LocalTime } from '#kormex/js/dates/LocalTime';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import type { ServerDate } from '#kormex/records/ServerDate';

/** The base of pages that show the details of a booking with a start and an end date, such as a rental car. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.BaseDetailsScript',
  $fields: {} as {
    /** The page that extends this one sets `departureDate` and `arrivalDate` before the template is rendered. */
    departureDate?: ServerDate;
    arrivalDate?: ServerDate;
    /** The word below the number of days between the two dates. "DAY" is replaced with its translation. */
    span: string;
  },
  $prototype: {
    isCategorySectionApplicable(): boolean {
      return false;
    },
    isSvgSectionApplicable(): boolean {
      return false;
    },

    /** Returns a date in the local time of the place that it belongs to, and not in that of the device. */
    readDate({ date }: ServerDate): LocalTime {
      return readLocalTime(date);
    },
  },
});
