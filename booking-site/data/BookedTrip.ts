import type { AirDelivery } from '#kormex/records/booking/AirDeliveryOffer';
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
  /** Code of what was bought; an ordinary fare when missing. */
  fareFamily?: string;
}

export interface Flight extends Ride {
  /** "BA 816". */
  flight: string;
  /** Code of another airline that flies. */
  operatedBy?: string;
  aircraft: string;
  /** The number of bags that the fare includes. */
  bags?: string;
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

export interface HotelStay extends Stay {
  hotel: string;
  /** Which of the hotel's rooms; the first when missing. */
  room?: number;
}

export interface Rental extends Stay {
  company: string;
  airport: string;
  /** Where it is returned, when that is another airport or a station. */
  returnedAt?: string;
  model: string;
  category: string;
  /** Of a day, in the currency of the country. */
  rate: number;
  /** When it is picked up and returned; at the usual times when missing. */
  times?: [string, string];
}

/** Something from another provider than the booking site's. */
export interface Service {
  provider: string;
  price: number;
  /** Places are airports, stations and hotels. What has no end has no minutes. */
  legs: { from: string; to: string; day: number; time: string; minutes?: number }[];
}

/** What an approver has made of a trip: approved, rejected, or handed over to somebody else. */
export interface Decision {
  /** Login name. */
  approver: string;
  action: 'A' | 'R' | 'E';
  /** In milliseconds. */
  time: () => number;
  remarks?: string;
}

/** What is booked for a trip; from it come the trip's record and its entry in the lists. */
export interface BookedTrip extends TripParts {
  recordLocator: string;
  /** Login name of the traveller. */
  traveller: string;
  name?: string;
  /** Why it is made: the code of one of the site's reasons, the first when missing; and what the traveller adds. */
  reason?: { code?: string; detail?: string };
  status: 'Confirmed' | 'Pending approval' | 'Rejected';
  /** The first day, in days from today. */
  start: () => number;
  currency: CurrencyCode;
  isOutOfPolicy?: true;
  approval?: {
    /** Any approvers of the company, as many as it has levels; otherwise one of each level in turn. */
    isByNumber?: true;
    /** Login name of the one who was chosen to decide next. */
    chosen?: string;
    decisions?: Decision[];
  };
}

/** What an offer, a basket and a booked trip are made of. */
export interface TripParts {
  air?: {
    bounds: Flight[][];
    fare: number;
    taxes: number;
    /** Which of the bounds are sold on the airline's own web site. */
    webFares?: number[];
    /** Airline whose subscriber's fare it is. */
    subscriberOf?: string;
    /** Bags that were bought as well, with their flights, counted from 1 through the trip. */
    bags?: { name: string; flights: number[]; price: number }[];
    /** Fees for a card, and the like. */
    charges?: number;
    /** The airline issues none, and the trip has no confirmation number. */
    isTicketless?: boolean;
    /** How the tickets reach the traveller; in the company's usual way when missing. */
    delivery?: AirDelivery;
  };
  rail?: {
    journeys: TrainRide[][];
    fare: number;
    /** One of the ways to get the tickets of a train. */
    delivery?: string;
  };
  hotels?: HotelStay[];
  cars?: Rental[];
  services?: Service[];
}
