import type { FlightStatus } from './FlightStatus';
import type { LocationBean } from './LocationBean';
import type { ServerDate } from './ServerDate';
import type { TripElement } from './TripElement';

export interface Airline {
  code: string;
  name: string;
  /** Address of the online check-in. */
  checkinUrl: string | null;
}

interface Meal {
  code: string;
  name: string;
}

interface BaggageAllowance {
  /** "1PC". */
  code: string;
  value: number;
  inPieces: boolean;
  inKilos: boolean;
}

/** One flight. */
export interface TripSegment extends TripElement {
  arrivalLocation: LocationBean;
  airline: Airline;
  /** The operating airline, when it is another one. */
  opAirline: Airline | null;
  flightNumber: string;
  departureTerminal: string | null;
  arrivalTerminal: string | null;
  equipmentCode: string;
  equipmentName: string;
  cabins: { code: string; name: string; rbd: string }[];
  meals: Meal[];
  /** In milliseconds, as is the next one. */
  flightTimeInMillisecond: number;
  flightTime: number;
  travellerTypesInfos: Record<string, { baggageAllowance: BaggageAllowance; meals: Meal[] }>;
  /** Baggage allowance and the next field are read in a confirmation; the allowance is "0" when no bag is included. */
  baggageAllowance?: string | null;
  nbrOfStops?: number;
  /** A time of day that stands for the time before the departure. */
  lastCheckinTimeBeforeDeparture: ServerDate | null;
  checkinInfo: ServerDate | null;
  /** The flight is a train. */
  isTrn?: boolean | null;
  /** Set on the device when the flight's status has changed. */
  fseChanges?: FlightStatus | null;
}

/** A connection between two flights. */
export interface Stop {
  location: LocationBean;
  nextLocation: LocationBean;
  /** In milliseconds. */
  timeBetweenFlights: number;
}

/** The flights from an origin to a destination. */
export interface AirItinerary extends TripElement {
  type: 'AIR' | 'WEB_FARE' | 'air';
  lineNumber: number;
  departureTerminal: string | null;
  arrivalTerminal: string | null;
  airlines: Airline[];
  segments: TripSegment[];
  /** Between each flight and the next. */
  stops: (Stop | null)[];
  nbrOfSegements: number;
  nbrOfStops: number;
}
