import { readLocalTime } from '#kormex/records/readLocalTime';
import type { ServerDate } from '#kormex/records/ServerDate';

/** Details of something that is booked from one day to another. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.BaseDetailsScript',
  $fields: {} as {
    /** The page sets these before it is drawn. */
    departureDate?: ServerDate;
    arrivalDate?: ServerDate;
    /** "DAY", or the word for what is counted between the dates. */
    span: string;
  },
  $prototype: {
    isCategorySectionApplicable(): boolean {
      return false;
    },
    isSvgSectionApplicable(): boolean {
      return false;
    },

    /** What the clocks of the place show. */
    readDate({ date }: ServerDate): Date {
      return readLocalTime(date);
    },
  },
});
