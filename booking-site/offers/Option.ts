import type { FareFamily } from '../data/fares';
import type { Journey } from '../timetable/journeys';

/** One way to travel one bound, with all that it can be bought for. */
export interface Option {
  /** Differs between all options of a search, those of the return too. */
  id: number;
  type: 'AIR' | 'WEB_FARE' | 'RAIL';
  journey: Journey;
  /** The lowest first. */
  fares: Fare[];
}

export interface Fare {
  family: FareFamily;
  /** With taxes, in the traveller's currency. */
  amount: number;
  taxes: number;
  inPolicy: boolean;
  /** The fare is for a traveller with the airline's card. */
  program: 'AFS' | 'TPC' | null;
}

export interface Choice {
  option: Option;
  fare: Fare;
}

/** A trip that is sold as one: the way out, and the way back if there is one. */
export interface Offer {
  id: string;
  bounds: Choice[];
  /** Belongs to a booked trip that is being changed. */
  isBooked?: true;
}
