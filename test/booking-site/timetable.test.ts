/*
 * Samples pairs of airports and stations on two fixed days and holds the journeys found for them
 * against a list of plausibility rules, so that a failure names the pair and the broken rule. Two
 * further tests cover the independence from the current date and the handling of local times.
 * Times come in two forms here: `clock` is local time and `instant` is absolute, and waiting times
 * need the second.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { secondaryAirports } from '#site/data/networks';
import { airports, stations } from '#site/data/places';
import { getDistance } from '#site/timetable/distance';
import { findJourneys, getDuration, type Journey } from '#site/timetable/journeys';

// One test sets the system time, and the mocked date would otherwise stay in force for later
// tests.
afterEach(() => vi.useRealTimers());

/** An ordinary weekday, and the day before the clocks go back in Europe. */
const days = ['2027-03-09', '2027-10-30'].map((day) => Date.parse(day));
const minute = 60_000;

type PlacePair = [from: string, to: string];

/** Pairs each place with other places of the list. Each of the `steps` is the distance to one of them in the list. */
const createPairs = (places: object, ...steps: number[]): PlacePair[] =>
  Object.keys(places).flatMap((code, index, codes) =>
    steps.map((step): PlacePair => [code, codes[(index + step) % codes.length]]),
  );

function findFaults([from, to]: PlacePair, journey: Journey, date: number): string[] {
  // Index of the last leg. With three legs it is 2, so the last check needs a set of three
  // different numbers.
  const last = journey.length - 1;
  // All rules are evaluated, so one journey can yield several faults. The journey must have at
  // least one leg.
  const checks: Record<string, boolean> = {
    'go from the first place to the second': journey[0].from === from && journey[last].to === to,
    'depart on the requested day': Math.floor(journey[0].departure.clock / 86_400_000) * 86_400_000 === date,
    'continue from the place where the previous leg ended': journey.every(
      (leg, index) => !index || leg.from === journey[index - 1].to,
    ),
    'leave enough time for each change, but at most ten hours': journey.every(({ departure, type }, index) => {
      // The first leg has no change before it, so it gets 60 minutes, which passes both lower
      // limits. The type is that of the departing leg: 20 minutes are enough before a train, but
      // not before a flight.
      const wait = index === 0 ? 60 : (departure.instant - journey[index - 1].arrival.instant) / minute;
      return wait >= (type === 'RAIL' ? 15 : 50) && wait <= 600;
    }),
    'have a realistic speed on each leg': journey.every(({ distance, minutes, type }) => {
      const speed = distance / (minutes / 60);
      return speed > 20 && speed < (type === 'RAIL' ? 260 : 1050);
    }),
    'arrive after its departure': getDuration(journey) > 0,
    'have a different flight or train number on each leg':
      new Set(journey.map(({ company, number }) => company + number)).size > last,
  };
  return Object.entries(checks).flatMap(([name, isMet]) => (isMet ? [] : `each journey must ${name}`));
}

/**
 * Whether there must be a flight between two places. There is none between neighbouring cities, and some secondary
 * airports have only a few low-cost flights.
 */
const mustBeConnected = (pair: PlacePair): boolean =>
  pair[0] in airports && getDistance(...pair) > 100 && !pair.some((code) => secondaryAirports.includes(code));

test.each([
  ['flights', createPairs(airports, 1, 47, 101)],
  ['trains', createPairs(stations, 1, 2, 3, 5, 8, 13, 21)],
])('%s connect the places with realistic journeys', (_name, pairs) => {
  const faults = pairs.flatMap((pair) =>
    days.flatMap((date) => {
      const journeys = findJourneys(...pair, date);
      const found = journeys.flatMap((journey) => findFaults(pair, journey, date));
      // An empty result is a fault only where `mustBeConnected` demands a flight.
      if (journeys.length === 0 && mustBeConnected(pair)) found.push('no journey was found');
      const names = journeys.map((journey) => journey.map(({ company, number }) => company + number).join(' '));
      if (new Set(names).size < names.length) found.push('a journey is listed twice');
      return found.map((fault) => `${pair.join(' ')}: ${fault}`);
    }),
  );
  expect(faults).toEqual([]);
});

test('the timetable of a day does not depend on the current date', () => {
  const findSampleJourneys = (): Journey[][] => [
    findJourneys('LHR', 'HEL', days[0]),
    findJourneys('NCE', 'BHM', days[0]),
  ];
  // Both current dates lie before the requested day, the second one just four hours before it
  // starts in UTC.
  vi.setSystemTime('2027-01-02T08:00:00Z');
  const first = findSampleJourneys();
  vi.setSystemTime('2027-03-08T20:00:00Z');
  expect(findSampleJourneys()).toEqual(first);
});

test('times are local, and some flights arrive the next day', () => {
  // Looks at the first leg only. Its local arrival must be more than 24 hours after the midnight
  // that starts the requested day.
  const overnight = findJourneys('JFK', 'LHR', days[0]).filter(([{ arrival }]) => arrival.clock - days[0] > 86_400_000);
  expect(overnight.length).toBeGreaterThan(0);
  const [[{ departure }]] = findJourneys('AKL', 'SIN', days[0]);
  // Local minus absolute time is the UTC offset: Auckland still has daylight time in early March,
  // hence 13 hours.
  expect((departure.clock - departure.instant) / minute).toBe(13 * 60);
});
