import { getTimeZone } from '../records/location';
import { addMinutes, getMomentAtLocalTime, type Moment } from '../records/moment';
import { getPseudoRandomNumber } from './chance';
import type { Link } from './links';
import { findRoutes, type Route } from './routes';

/** A flight or train on a particular day. */
export interface Leg extends Omit<Link, 'departures'> {
  /** The number of the flight or train. */
  number: string;
  departure: Moment;
  arrival: Moment;
}

export type Journey = Leg[];

const minute = 60_000;
const day = 24 * 60 * minute;

/** The minimum and maximum time for a change, in minutes. */
const changes = { AIR: [50, 600], WEB_FARE: [0, 0], RAIL: [15, 180] } as const;

const getStartOfDay = (clock: number): number => Math.floor(clock / day) * day;

const isWeekend = (clock: number): boolean => [0, 6].includes(new Date(clock).getUTCDay());

/** Returns the number of a flight or train. Both directions of a route share a block of numbers. */
function getLegNumber({ company, from, to }: Pick<Link, 'company' | 'from' | 'to'>, index: number): string {
  const block = Math.floor(getPseudoRandomNumber(company, ...[from, to].sort()) * 440) + 5;
  return String(block * 20 + 2 * index + (from < to ? 0 : 1));
}

interface Departure {
  /** The position of the departure in the day's timetable, from 0. */
  index: number;
  departure: Moment;
}

/**
 * Returns the departures of a link on the day that starts at the given timestamp. Links with many departures have fewer
 * of them at weekends.
 */
function listDepartures({ company, from, to, departures }: Link, date: number): Departure[] {
  const hasReducedService = departures.length > 3 && isWeekend(date);
  return departures.flatMap((time, index) => {
    if (hasReducedService && index % 2 === 1) return [];
    const delay = Math.floor(getPseudoRandomNumber(company, from, to, index) * 11) * 5 * minute;
    return { index, departure: getMomentAtLocalTime(date + time + delay, getTimeZone(from)) };
  });
}

function createLeg({ departures: _, ...link }: Link, { index, departure }: Departure): Leg {
  const arrival = addMinutes(departure, link.minutes, getTimeZone(link.to));
  return { ...link, number: getLegNumber(link, index), departure, arrival };
}

/** Finds the next flight or train that can be reached after a change. */
function findNextLeg({ arrival }: Leg, link: Link): Leg | null {
  const [minWait, maxWait] = changes[link.type];
  const today = getStartOfDay(arrival.clock);
  for (const date of [today, today + day]) {
    const nextDeparture = listDepartures(link, date).find(({ departure }) => {
      const wait = (departure.instant - arrival.instant) / minute;
      return wait >= minWait && wait <= maxWait;
    });
    if (nextDeparture) return createLeg(link, nextDeparture);
  }
  return null;
}

function continueJourney(first: Leg, links: Route): Journey[] {
  const journey = [first];
  for (const link of links) {
    const nextLeg = findNextLeg(journey[journey.length - 1], link);
    // A flight is identified by its number, so the same number must not occur twice in a journey.
    if (!nextLeg || journey.some(({ company, number }) => company === nextLeg.company && number === nextLeg.number))
      return [];
    journey.push(nextLeg);
  }
  return [journey];
}

export const getArrival = (journey: Journey): Moment => journey[journey.length - 1].arrival;

/** Returns the duration of a journey in minutes. */
export const getDuration = (journey: Journey): number =>
  (getArrival(journey).instant - journey[0].departure.instant) / minute;

/**
 * Finds the journeys from one place to another on a day, which is given as the timestamp of its start. Leaves out
 * journeys that take far longer than the shortest one.
 */
export function findJourneys(
  from: string,
  to: string,
  date: number,
  isMatchingDeparture = (_departure: Moment): boolean => true,
): Journey[] {
  const journeys = findRoutes(from, to).flatMap(([first, ...others]) =>
    listDepartures(first, date)
      .filter(({ departure }) => isMatchingDeparture(departure))
      .flatMap((departure) => continueJourney(createLeg(first, departure), others)),
  );
  const shortestDuration = Math.min(...journeys.map(getDuration));
  return journeys.filter((journey) => getDuration(journey) <= 1.4 * shortestDuration + 120);
}
