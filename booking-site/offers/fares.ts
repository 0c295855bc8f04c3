import { fareFamilies } from '../data/fares';
import type { CurrencyCode } from '../data/places';
import type { Policy } from '../data/policies';
import { convert, round } from '../records/price';
import { findChance } from '../timetable/chance';
import { findDistance } from '../timetable/distance';
import { findDuration, type Journey } from '../timetable/journeys';
import type { Fare, Option } from './Option';

/** In euros. */
const tariffs = {
  AIR: { base: 48, perKilometre: 0.075 },
  WEB_FARE: { base: 22, perKilometre: 0.045 },
  RAIL: { base: 24, perKilometre: 0.21 },
};

const longDistance = 4800;
const shareOfTaxes = 0.22;

/** The lowest fare, in euros: it changes from flight to flight and from day to day. */
function findLowestFare(journey: Journey): number {
  const [{ type, from, company, number, departure }] = journey;
  const { base, perKilometre } = tariffs[type];
  const demand = 0.8 + 0.6 * findChance(company, number, departure.clock);
  return (base + perKilometre * findDistance(from, journey[journey.length - 1].to)) * demand;
}

export function findFares(journey: Journey, currency: CurrencyCode): Omit<Fare, 'inPolicy'>[] {
  const lowest = convert(findLowestFare(journey), 'EUR', currency);
  const isLong = journey.some(({ distance }) => distance > longDistance);
  return fareFamilies[journey[0].type]
    .filter(({ onlyLong }) => isLong || !onlyLong)
    .map((family) => {
      const amount = Math.round(lowest * family.factor);
      return { family, amount, taxes: round(amount * shareOfTaxes) };
    });
}

const businessCabins = ['C', '1'];

/** Judges the fares of a list: the lowest of them is the measure. */
export function applyPolicy(options: Option[], { tolerance, businessFrom }: Policy): void {
  const lowest = Math.min(...options.flatMap(({ fares }) => fares.map(({ amount }) => amount)));
  for (const { journey, fares } of options) {
    const isLong = findDuration(journey) >= businessFrom * 60;
    for (const fare of fares) {
      const isBusiness = businessCabins.includes(fare.family.cabin);
      fare.inPolicy = isBusiness ? isLong : fare.amount <= lowest * tolerance;
    }
  }
}
