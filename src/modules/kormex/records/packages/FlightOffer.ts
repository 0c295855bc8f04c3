import type { CodeAndName } from '../CodeAndName';
import type { PackageOffer } from './PackageRecommendation';

export interface PackagePlace {
  /** The airport. */
  location: CodeAndName;
  city: CodeAndName;
  country: CodeAndName;
  stateCode: string | null;
}

interface FlightRoute {
  from: PackagePlace;
  to: PackagePlace;
  fromDate: string;
  toDate: string;
  fromTerminal: string | null;
  toTerminal: string | null;
}

export interface PackageSegment extends FlightRoute {
  /** The flight number. */
  carrierNumber: string;
  supplier: CodeAndName;
  /** The airline that operates the flight, if it isn't the `supplier`. */
  operatingSupplier: CodeAndName | null;
  equipment: CodeAndName;
  cabin: CodeAndName;
  rateType: CodeAndName;
}

export interface PackageBound extends FlightRoute {
  airlines: CodeAndName[];
  /** The duration in minutes. */
  duration: number;
  nbStops: number;
  segments: PackageSegment[];
}

export interface FlightOffer extends PackageOffer {
  type: 'AIR';
  subIndex: null;
  recommendationId: string;
  /** The outbound comes first and, for a round trip, the return last. */
  bounds: PackageBound[];
}
