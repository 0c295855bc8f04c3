import type { LocationBean } from './LocationBean';
import type { TripElement } from './TripElement';

/** One train of a journey. */
export interface RailLeg extends TripElement {
  /** Key of the leg's seats in `coachSeatList`. */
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

/** A journey by rail. */
export interface Train extends TripElement {
  type: 'RAIL' | 'rail';
  arrivalLocation: LocationBean;
  departurePlace: string;
  arrivalPlace: string;
  /** Milliseconds, as text. */
  duration: string | null;
  listSegments: RailLeg[];
  segmentSize: number;
}
