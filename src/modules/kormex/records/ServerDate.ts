/** A moment as the booking site writes it: by the clocks of its place, except for the two GMT fields. */
export interface ServerDate {
  /** "2014/08/31 07:10:00 GMT+0000": the local time, whatever the label says. */
  date: string;
  /** `date` read as UTC, in milliseconds. */
  timeStamp: number;
  /** The same moment in UTC; null when it is not known. */
  GMTDate: string | null;
  /** In milliseconds; -1 when it is not known. */
  GMTTimeStamp: number;
  formatDateAsYYYYMM: string;
  formatDateAsYYYYMMdd: string;
  formatDateTimeAsYYYYMMddHHMM: string;
  formatTimeAsHHMM: string;
  /** "new Date(2014,7,31,7,10,0)": six numbers to read, never a script to run. */
  json: string;
  /** The time of day alone, in the same form, on 1 January 1970. */
  jsonForTime?: string;
}
