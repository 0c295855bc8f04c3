/** The baggage that can be added on a flight. */
export interface FlightServices {
  /** Names the flight. */
  heading: string;
  services?: { baggageName: string; price: string }[] | null;
}
