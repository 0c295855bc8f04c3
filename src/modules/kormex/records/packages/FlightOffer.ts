import type { CodeAndName } from '../CodeAndName';
import type { PackageOffer } from './PackageRecommendation';

export interface PackagePlace {
  /** The airport. */
  location: CodeAndName;
  city: CodeAndName;
  country: CodeAndName;
  stateCode: string | null;
}

interface Stretch {
  from: PackagePlace;
  to: PackagePlace;
  fromDate: string;
  toDate: string;
  fromTerminal: string | null;
  toTerminal: string | null;
}

export interface PackageSegment extends Stretch {
  /** The flight number. */
  carrierNumber: string;
  supplier: CodeAndName;
  /** The airline that flies, when it is another one. */
  operatingSupplier: CodeAndName | null;
  equipment: CodeAndName;
  cabin: CodeAndName;
  rateType: CodeAndName;
}

export interface PackageBound extends Stretch {
  airlines: CodeAndName[];
  /** In minutes. */
  duration: number;
  nbStops: number;
  segments: PackageSegment[];
}

export interface FlightOffer extends PackageOffer {
  type: 'AIR';
  subIndex: null;
  recommendationId: string;
  /** The way out first, the way back last. */
  bounds: PackageBound[];
}
