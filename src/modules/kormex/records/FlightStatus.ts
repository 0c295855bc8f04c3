export interface EstimatedTime {
  hour: number;
  minute: number;
  /** The delay; "0" means none. */
  minutesDifference: number | string;
}

/** One change of a flight. */
export interface FlightChange {
  /** Departure or arrival delayed, other departure or arrival terminal, other departure gate. */
  status: 'DY' | 'AY' | 'TD' | 'TA' | 'GD';
  /** The new terminal or gate. */
  value?: string;
  estimatedDeparture?: EstimatedTime;
  estimatedArrival?: EstimatedTime;
}

/** What is known of a flight on its day. */
export interface FlightStatus {
  /** Record locator of its trip. */
  pnrRec: string;
  /** Scheduled departure as in `formatDateTimeAsYYYYMMddHHMM`. */
  departureDate: string;
  changes: FlightChange[] | null;
}
