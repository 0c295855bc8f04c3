/** The kinds of products that are being booked. */
export interface TripProducts {
  /** Whether the trip has regular flights. Web fares and ticketless flights count as low-cost flights instead. */
  isAir: boolean;
  isLowCost: boolean;
  isRail: boolean;
  /**
   * Whether the trip has a hotel. While a booked trip is being changed, hotels that are already booked usually don't
   * count.
   */
  isHotel: boolean;
}
