/** The bags that can be added to a flight. */
export interface FlightServices {
  /** The number and the route of the flight. */
  heading: string;
  services?: { baggageName: string; price: string }[] | null;
}
