type StatusLabelKey = 'scheduleDeparture' | 'schuledArrival' | 'estimatedDeparture' | 'estimatedArrival';

/** The changes to a flight, such as a delay, and the texts that describe them. */
export interface LegStatus {
  changes?: {
    /** The estimated times of departure and arrival. */
    departureTime?: string;
    arrivalTime?: string;
    /** The delays of departure and arrival, in minutes. */
    departureDelay?: string;
    arrivalDelay?: number | string;
    departureTerminal?: string;
    arrivalTerminal?: string;
  };
  label?: Record<StatusLabelKey, string>;
  /** A summary of the changes, shown on the flight's card. */
  message?: { label?: string };
  numberOfChanges?: number;
}
