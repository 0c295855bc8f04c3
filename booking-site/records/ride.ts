import type { TripElement } from '#kormex/records/TripElement';
import type { Ride } from '../data/BookedTrip';
import { findZone, writeLocation } from './location';
import { addMinutes, findMoment, type Moment, writeDate } from './moment';

export interface Times {
  departure: Moment;
  arrival: Moment;
}

/** Splits a text such as "LHR 5" into the code of the airport and its terminal. */
export function splitPlace(place: string): { code: string; terminal: string | null } {
  const [code, terminal = null] = place.split(' ');
  return { code, terminal };
}

/** Returns the departure and arrival of a ride. `start` is the first day of the trip, in days from today. */
export function findTimes({ from, to, day, time, minutes }: Ride, start: number): Times {
  const departure = findMoment(start + day, time, findZone(splitPlace(from).code));
  return { departure, arrival: addMinutes(departure, minutes, findZone(splitPlace(to).code)) };
}

type Span = Pick<TripElement, 'departureDate' | 'arrivalDate' | 'departureLocation' | 'arrivalLocation'>;

/** Returns the places and times at which a series of rides begins and ends. */
export function writeSpan(rides: Ride[], start: number): Span & { arrivalLocation: object } {
  const [first, last] = [rides[0], rides[rides.length - 1]];
  return {
    departureDate: writeDate(findTimes(first, start).departure),
    arrivalDate: writeDate(findTimes(last, start).arrival),
    departureLocation: writeLocation(splitPlace(first.from).code),
    arrivalLocation: writeLocation(splitPlace(last.to).code),
  };
}
