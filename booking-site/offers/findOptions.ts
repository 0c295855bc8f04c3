/*
 * Finds the bookable options for one bound of a search. Journeys between the places of each route
 * are filtered, ranked and cut to a maximum before any fares are looked up. The travel policy
 * comes last, when the priced options are known together.
 */
import type { CurrencyCode } from '../data/places';
import type { Policy } from '../data/policies';
import { findDuration, findJourneys, type Journey } from '../timetable/journeys';
import type { Criteria } from './criteria';
import { applyPolicy, findFares } from './fares';
import type { Fare, Option } from './Option';

const mostOptions = 30;
const hour = 3_600_000;
const day = 24 * hour;

/** Nothing that leaves within the hour can be booked. */
const canBeReached = ([{ departure }]: Journey): boolean => departure.instant > Date.now() + hour;

const cabinsOf: Record<Option['type'], string> = { AIR: 'MWCF', WEB_FARE: 'MWCF', RAIL: '12' };

/**
 * Only requested cabins of the same means of transport count. With "C" and "1" requested, a train
 * must offer "1"; with "C" alone, every train cabin passes.
 */
const isInCabin = (type: Option['type'], { family }: Pick<Fare, 'family'>, { cabins }: Criteria): boolean => {
  const asked = cabins.filter((cabin) => cabinsOf[type].includes(cabin));
  return asked.length === 0 || asked.includes(family.cabin);
};

/** Minutes that a journey takes, and half of those by which it leaves earlier or later than asked. */
const findDetour = (journey: Journey, { time, window }: Criteria): number =>
  findDuration(journey) + (window === null ? 0 : Math.abs(journey[0].departure.clock - time) / 120_000);

/** The options for one bound, the best first. */
export function findOptions(criteria: Criteria, currency: CurrencyCode, policy: Policy, firstId: number): Option[] {
  const { routes, time, window, isDirect } = criteria;
  const fits = (journey: Journey): boolean =>
    canBeReached(journey) &&
    (!isDirect || journey.length === 1) &&
    (window === null || Math.abs(journey[0].departure.clock - time) <= window);
  // `time` holds local time as if it were UTC, so rounding down to a whole day gives midnight of
  // the requested local date.
  const date = Math.floor(time / day) * day;
  const journeys = routes
    .flatMap(({ from, to }) => from.flatMap((start) => to.flatMap((end) => findJourneys(start, end, date))))
    .filter(fits)
    .sort((a, b) => findDetour(a, criteria) - findDetour(b, criteria))
    .slice(0, mostOptions);
  const options = journeys.map((journey, index): Option => {
    const [{ type }] = journey;
    const fares = findFares(journey, currency).filter((fare) => isInCabin(type, fare, criteria));
    // Ids are given before options without fares are dropped, so they can have gaps: from 10,
    // losing the second of three leaves 10 and 12.
    return { id: firstId + index, type, journey, fares: fares.map((fare) => ({ ...fare, inPolicy: true })) };
  });
  const bookable = options.filter(({ fares }) => fares.length > 0);
  applyPolicy(bookable, policy);
  return bookable;
}
