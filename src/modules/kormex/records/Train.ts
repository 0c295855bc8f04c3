import type { LocationBean } from './LocationBean';
import type { TripElement } from './TripElement';

/** A single train of a journey. */
export interface RailLeg extends TripElement {
  /** Identifies this train in `coachSeatList`, where the field is called `legId`. */
  id: string;
  arrivalLocation: LocationBean;
  departurePlace: string;
  arrivalPlace: string;
  departureTerminal?: string | null;
  arrivalTerminal?: string | null;
  companyCode: string;
  companyName: string;
  trainNumber: string;
  trainCabinDescription: string;
}

/** A journey by rail, with one or more trains. */
export interface Train extends TripElement {
  type: 'RAIL' | 'rail';
  arrivalLocation: LocationBean;
  departurePlace: string;
  arrivalPlace: string;
  /** The duration in milliseconds. */
  duration: string | null;
  listSegments: RailLeg[];
  segmentSize: number;
}
