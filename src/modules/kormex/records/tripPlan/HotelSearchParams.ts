/** The initial values of the hotel search. Empty unless the application is embedded in a mail client. */
export interface HotelSearchParams {
  /** The name of the city. */
  UI_B_LOCATION_NAME?: string | null;
  /** The check-in and check-out dates, each followed by the time 23:59, such as "202701312359". */
  B_DATE?: string;
  E_DATE?: string;
}
