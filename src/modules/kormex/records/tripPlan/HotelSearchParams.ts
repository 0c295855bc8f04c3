/** What the hotel shopper starts with; it is empty outside the embedded mode. */
export interface HotelSearchParams {
  /** The name of the city. */
  UI_B_LOCATION_NAME?: string | null;
  /** Check-in and check-out: "yyyyMMdd2359". */
  B_DATE?: string;
  E_DATE?: string;
}
