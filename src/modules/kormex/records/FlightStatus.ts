export interface EstimatedTime {
  hour: number;
  minute: number;
  /** The delay in minutes, which is 0 or "0" if there is none. */
  minutesDifference: number | string;
}

/** A change to a flight. */
export interface FlightChange {
  /**
   * "DY" and "AY" for a delayed departure or arrival, "TD" and "TA" for a new departure or arrival terminal, and "GD"
   * for a new departure gate.
   */
  status: 'DY' | 'AY' | 'TD' | 'TA' | 'GD';
  /** The new terminal or gate. */
  value?: string;
  estimatedDeparture?: EstimatedTime;
  estimatedArrival?: EstimatedTime;
}

/** The current status of a flight that departs soon or has just departed. */
export interface FlightStatus {
  /** The record locator of the trip that contains the flight. */
  pnrRec: string;
  /** The scheduled departure in local time, such as "201408310710". */
  departureDate: string;
  changes: FlightChange[] | null;
}
