type Label = 'scheduleDeparture' | 'schuledArrival' | 'estimatedDeparture' | 'estimatedArrival';

/** What has changed of a flight, with the texts that say so. */
export interface LegStatus {
  changes?: {
    /** Estimated times. */
    departureTime?: string;
    arrivalTime?: string;
    /** The delay in minutes. */
    departureDelay?: string;
    arrivalDelay?: string;
    departureTerminal?: string;
    arrivalTerminal?: string;
  };
  label?: Record<Label, string>;
  /** What the card says of the changes. */
  message?: { label?: string };
  numberOfChanges?: number;
}
