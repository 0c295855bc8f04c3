import type { TripElement } from '#kormex/records/TripElement';
import type { Ride } from '../data/BookedTrip';
import { createLocation, getTimeZone } from './location';
import { addMinutes, createDateRecord, getMomentInDays, type Moment } from './moment';

export interface RideTimes {
  departure: Moment;
  arrival: Moment;
}

/** Splits a text such as "LHR 5" into the code of the airport and its terminal. */
export function parsePlaceAndTerminal(place: string): { code: string; terminal: string | null } {
  const [code, terminal = null] = place.split(' ');
  return { code, terminal };
}

/** Returns the departure and arrival of a ride. `start` is the first day of the trip, in days from today. */
export function getRideTimes({ from, to, day, time, minutes }: Ride, start: number): RideTimes {
  const departure = getMomentInDays(start + day, time, getTimeZone(parsePlaceAndTerminal(from).code));
  return { departure, arrival: addMinutes(departure, minutes, getTimeZone(parsePlaceAndTerminal(to).code)) };
}

type Endpoints = Pick<TripElement, 'departureDate' | 'arrivalDate' | 'departureLocation' | 'arrivalLocation'>;

/** Returns the places and times at which a series of rides begins and ends. */
export function createEndpoints(rides: Ride[], start: number): Endpoints & { arrivalLocation: object } {
  const [first, last] = [rides[0], rides[rides.length - 1]];
  return {
    departureDate: createDateRecord(getRideTimes(first, start).departure),
    arrivalDate: createDateRecord(getRideTimes(last, start).arrival),
    departureLocation: createLocation(parsePlaceAndTerminal(first.from).code),
    arrivalLocation: createLocation(parsePlaceAndTerminal(last.to).code),
  };
}
