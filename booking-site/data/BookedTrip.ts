import type { AirDelivery } from '#kormex/records/booking/AirDeliveryOffer';
import type { CurrencyCode } from './places';

export interface Ride {
  /**
   * The code of the station or airport of departure. The terminal of an airport is added if it is known, as in "LHR 5".
   * `to` has the same format.
   */
  from: string;
  to: string;
  /** The day of departure, counted from 0 for the first day of the trip. */
  day: number;
  /** The local time of departure, such as "08:30". */
  time: string;
  minutes: number;
  /** The code of the fare family. Missing for an ordinary fare. */
  fareFamily?: string;
}

export interface Flight extends Ride {
  /** The airline's code and the flight number, such as "BA 816". */
  flight: string;
  /** The code of the airline that operates the flight, if it isn't the one that sells it. */
  operatedBy?: string;
  aircraft: string;
  /** The number of bags that the fare includes. */
  bags?: string;
}

export interface TrainRide extends Ride {
  /** The railway's code and the train number, such as "ES 9014". */
  train: string;
}

export interface DayRange {
  /** The first and the last day, counted from 0 for the first day of the trip. */
  from: number;
  to: number;
}

export interface HotelStay extends DayRange {
  hotel: string;
  /** The index of the room in the hotel's list of rooms. Missing for the first room. */
  room?: number;
}

export interface Rental extends DayRange {
  company: string;
  airport: string;
  /** The airport or station where the car is returned. Missing if this is where it was picked up. */
  returnedAt?: string;
  model: string;
  category: string;
  /** The price per day, in the currency of the country. */
  rate: number;
  /** The times at which the car is picked up and returned. If they are missing, default times are used. */
  times?: [string, string];
}

/** A service that another provider sells, such as a ride with a chauffeur. */
export interface BookedService {
  provider: string;
  price: number;
  /** `from` and `to` are the codes of airports, stations or hotels. `minutes` is missing if the leg has no end time. */
  legs: { from: string; to: string; day: number; time: string; minutes?: number }[];
}

/**
 * An approver's decision about a trip. `action` is "A" for an approval, "R" for a rejection, and "E" if the decision
 * was passed on to another approver.
 */
export interface Decision {
  /** The approver's login name. */
  approver: string;
  action: 'A' | 'R' | 'E';
  /** Returns the time of the decision as a timestamp in milliseconds. */
  time: () => number;
  remarks?: string;
}

/** A booked trip. The site creates the trip's record and its entry in the trip lists from this data. */
export interface BookedTrip extends TripParts {
  recordLocator: string;
  /** The traveller's login name. */
  traveller: string;
  name?: string;
  /**
   * The reason for the trip. `code` is one of the site's trip reasons. If it is missing, the first of these reasons
   * applies. `detail` is the text that the traveller has added.
   */
  reason?: { code?: string; detail?: string };
  status: 'Confirmed' | 'Pending approval' | 'Rejected';
  /** Returns the first day of the trip, as a number of days from today. */
  start: () => number;
  currency: CurrencyCode;
  isOutOfPolicy?: true;
  approval?: {
    /**
     * Set if the company's approvers can decide in any order. Otherwise, they decide in the order of the company's
     * approval levels.
     */
    isInAnyOrder?: true;
    /** The login name of the approver who was chosen to decide next. */
    selectedApprover?: string;
    decisions?: Decision[];
  };
}

export interface TripParts {
  air?: {
    bounds: Flight[][];
    fare: number;
    taxes: number;
    /** The indexes of the bounds that are sold on the airline's own website. */
    webFareIndexes?: number[];
    /** The code of the airline whose subscriber card reduced the fare. */
    subscriberCardAirline?: string;
    /**
     * The bags that were bought in addition to those included in the fare. `flights` contains the numbers of their
     * flights, counted from 1 across the whole trip.
     */
    bags?: { name: string; flights: number[]; price: number }[];
    /** The total of further charges, such as the fee for payment by card. */
    charges?: number;
    /** Set if at least one of the airlines issues no tickets. */
    isTicketless?: boolean;
    /** The delivery method for the tickets. Missing for the company's usual one. */
    delivery?: AirDelivery;
  };
  rail?: {
    journeys: TrainRide[][];
    fare: number;
    /** The delivery method for the train tickets, which is a key of `railDeliveries`. */
    delivery?: string;
  };
  hotels?: HotelStay[];
  cars?: Rental[];
  services?: BookedService[];
}
