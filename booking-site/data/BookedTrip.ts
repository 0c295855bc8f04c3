import type { CurrencyCode } from './places';

export interface Ride {
  /** An airport, with its terminal when that is known ("LHR 5"), or a station. */
  from: string;
  to: string;
  /** Day of the trip, from 0. */
  day: number;
  /** Local time of departure. */
  time: string;
  minutes: number;
}

export interface Flight extends Ride {
  /** "BA 816". */
  flight: string;
  aircraft: string;
}

export interface TrainRide extends Ride {
  /** "ES 9014". */
  train: string;
}

export interface Stay {
  /** Days of the trip. */
  from: number;
  to: number;
}

/** What is booked for a trip; from it come the trip's record and its entry in the lists. */
export interface BookedTrip extends TripParts {
  recordLocator: string;
  /** Login name of the traveller. */
  traveller: string;
  name?: string;
  status: 'Confirmed' | 'Pending approval' | 'Rejected';
  /** The first day, in days from today. */
  start: () => number;
  currency: CurrencyCode;
}

/** What an offer, a basket and a booked trip are made of. */
export interface TripParts {
  air?: { bounds: Flight[][]; fare: number; taxes: number; webFare?: boolean };
  rail?: { journeys: TrainRide[][]; fare: number };
  hotels?: (Stay & { hotel: string })[];
  cars?: (Stay & { company: string; airport: string; model: string; category: string; rate: number })[];
}
