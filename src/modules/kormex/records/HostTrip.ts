/** What the embedding host knows of the trip that the traveller wants to make. */
export interface HostTrip {
  /** A code or free text. */
  eLocation?: string;
  /** Start and end of the host's event: a date as text, or milliseconds. */
  bDateTime?: string | number;
  eDateTime?: string | number;
  debug?: boolean;
}
