import type { Moment } from '../records/moment';
import { findJourneys, getDuration, type Journey } from '../timetable/journeys';
import type { Buyer } from './Buyer';
import type { Criteria } from './criteria';
import { findFares, markFaresOutOfPolicy } from './fares';
import type { JourneyOption } from './Offer';

/** The maximum number of options of each type: flights, web fares and trains. */
const maxOptionsPerType = 12;
const hour = 3_600_000;
const day = 24 * hour;

/**
 * The minimum time before a departure, in milliseconds, counted from now or from the arrival of the outbound. An
 * earlier departure can't be reached.
 */
export const minTimeBeforeDeparture = hour;

function findMatchingJourneys(
  { routes, time, isDirect }: Criteria,
  window: number | null,
  earliestDeparture: number,
): Journey[] {
  const isMatchingDeparture = ({ instant, clock }: Moment): boolean =>
    instant >= earliestDeparture && (window === null || Math.abs(clock - time) <= window);
  const date = Math.floor(time / day) * day;
  return routes
    .flatMap(({ from, to }) =>
      from.flatMap((start) => to.flatMap((end) => findJourneys(start, end, date, isMatchingDeparture))),
    )
    .filter((journey) => !isDirect || journey.length === 1);
}

/**
 * Returns a score by which journeys are sorted, the best having the lowest. It is the duration in minutes. If the
 * search has a time window, half of the minutes between the requested time and the departure are added.
 */
const getJourneyScore = (journey: Journey, { time, window }: Criteria): number =>
  getDuration(journey) + (window === null ? 0 : Math.abs(journey[0].departure.clock - time) / 120_000);

function selectBestJourneys(journeys: Journey[], criteria: Criteria): Journey[] {
  const counts = { AIR: 0, WEB_FARE: 0, RAIL: 0 };
  return journeys
    .map((journey) => ({ journey, score: getJourneyScore(journey, criteria) }))
    .sort((a, b) => a.score - b.score)
    .map(({ journey }) => journey)
    .filter(([{ type }]) => ++counts[type] <= maxOptionsPerType);
}

export interface FoundOptions {
  /** The options found, the best first. */
  options: JourneyOption[];
  /** True if nothing was found at the requested time, so that the whole day was searched. */
  isAtOtherTime: boolean;
}

/**
 * Finds the options for one bound that depart at least `minTimeBeforeDeparture` after the given time. Numbers them from
 * `firstId`.
 */
export function findJourneyOptions(
  criteria: Criteria,
  buyer: Buyer,
  firstId: number,
  start = Date.now(),
): FoundOptions {
  const earliestDeparture = start + minTimeBeforeDeparture;
  const matchingJourneys = findMatchingJourneys(criteria, criteria.window, earliestDeparture);
  const isAtOtherTime = matchingJourneys.length === 0;
  const journeys = selectBestJourneys(
    isAtOtherTime ? findMatchingJourneys(criteria, null, earliestDeparture) : matchingJourneys,
    criteria,
  );
  const options = journeys
    .map((journey, index): JourneyOption => {
      return { id: firstId + index, type: journey[0].type, journey, fares: findFares(journey, criteria.cabins, buyer) };
    })
    .filter(({ fares }) => fares.length > 0);
  markFaresOutOfPolicy(options, buyer);
  return { options, isAtOtherTime };
}
