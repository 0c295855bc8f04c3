/** Which products are being booked. */
export interface TripProducts {
  /** Flights that are neither web fares nor without a ticket; those are low cost. */
  isAir: boolean;
  isLowCost: boolean;
  isRail: boolean;
  /** A hotel that is not booked yet. */
  isHotel: boolean;
}
