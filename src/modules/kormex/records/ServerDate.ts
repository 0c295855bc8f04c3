/**
 * A moment as the booking site sends it. The fields contain the local time of the place, except for the two GMT fields.
 */
export interface ServerDate {
  /** The local time, such as "2014/08/31 07:10:00 GMT+0000". Ignore the GMT label, which doesn't apply. */
  date: string;
  /** The timestamp in milliseconds that results from reading the local time as UTC. */
  timeStamp: number;
  /** The same moment in UTC. Null if it isn't known. */
  GMTDate: string | null;
  /** The same moment as a timestamp in milliseconds. -1 if it isn't known. */
  GMTTimeStamp: number;
  formatDateAsYYYYMM: string;
  formatDateAsYYYYMMdd: string;
  formatDateTimeAsYYYYMMddHHMM: string;
  formatTimeAsHHMM: string;
  /**
   * The local time as a string, such as "new Date(2014,7,31,7,10,0)". Read the six numbers, but never run the string as
   * a script.
   */
  json: string;
  /** The time of day in the format of `json`, on 1 January 1970. */
  jsonForTime?: string;
}
