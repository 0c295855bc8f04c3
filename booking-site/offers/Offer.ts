import type { FareFamily } from '../data/fares';
import type { Journey } from '../timetable/journeys';

/** A journey for one bound, with the fares at which it is sold. */
export interface JourneyOption {
  /** Unique among the options of a search, including those of the return. */
  id: number;
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  journey: Journey;
  /** The fares, the lowest first. */
  fares: Fare[];
}

export interface Fare {
  family: FareFamily;
  /** The price including taxes, in the traveller's currency. */
  amount: number;
  taxes: number;
  inPolicy: boolean;
  /** The airline's card programme that the traveller must belong to for this fare. Null for an ordinary fare. */
  program: 'AFS' | 'TPC' | null;
}

export interface PricedBound {
  option: JourneyOption;
  fare: Fare;
}

/** One or more bounds that are sold together, such as the outbound and the return of a trip. */
export interface Offer {
  id: string;
  bounds: PricedBound[];
  /** Set if the offer belongs to a booked trip that is being changed. */
  isBooked?: true;
}
