import type { FlightStatus } from './FlightStatus';
import type { LocationBean } from './LocationBean';
import type { ServerDate } from './ServerDate';
import type { TripElement } from './TripElement';

export interface Airline {
  code: string;
  name: string;
  /** The URL of the airline's online check-in. */
  checkinUrl: string | null;
}

interface Meal {
  code: string;
  name: string;
}

interface BaggageAllowance {
  /** The allowance as a code, such as "1PC" for one piece. */
  code: string;
  value: number;
  inPieces: boolean;
  inKilos: boolean;
}

/** A single flight. */
export interface TripSegment extends TripElement {
  arrivalLocation: LocationBean;
  airline: Airline;
  /** The airline that operates the flight. Can be null if it is the same as `airline`. */
  opAirline: Airline | null;
  flightNumber: string;
  departureTerminal: string | null;
  arrivalTerminal: string | null;
  equipmentCode: string;
  equipmentName: string;
  cabins: { code: string; name: string; rbd: string }[];
  meals: Meal[];
  /** The flight time in milliseconds. `flightTime` is in milliseconds, too. */
  flightTimeInMillisecond: number;
  flightTime: number;
  travellerTypesInfos: Record<string, { baggageAllowance: BaggageAllowance; meals: Meal[] }>;
  /** The baggage allowance, which is "0" if no bag is included. */
  baggageAllowance?: string | null;
  nbrOfStops?: number;
  /**
   * How long before the departure the check-in closes. The duration is sent as a time of day: 00:45 means 45 minutes.
   */
  lastCheckinTimeBeforeDeparture: ServerDate | null;
  checkinInfo: ServerDate | null;
  /** Whether the flight is in fact a train. */
  isTrn?: boolean | null;
  /** The latest changes to the flight, such as a delay. Set by the application, not by the booking site. */
  fseChanges?: FlightStatus | null;
}

/** A stop between two flights, where the traveller changes planes. */
export interface Stop {
  location: LocationBean;
  nextLocation: LocationBean;
  /** The time between the two flights in milliseconds. */
  timeBetweenFlights: number;
}

/** The flights from an origin to a destination, such as the outbound flights of a round trip. */
export interface AirItinerary extends TripElement {
  type: 'AIR' | 'WEB_FARE' | 'air';
  lineNumber: number;
  departureTerminal: string | null;
  arrivalTerminal: string | null;
  airlines: Airline[];
  segments: TripSegment[];
  /** The stops between the flights, in order. */
  stops: (Stop | null)[];
  nbrOfSegements: number;
  nbrOfStops: number;
}
