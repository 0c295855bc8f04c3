import { baseFareAirlines, type FareFamily, fareFamilies, memberFares } from '../data/fares';
import { convert, round } from '../records/price';
import { findChance } from '../timetable/chance';
import { findDistance } from '../timetable/distance';
import { findDuration, type Journey } from '../timetable/journeys';
import type { Buyer } from './Buyer';
import type { Fare, Option } from './Option';

/** The base price and the price per kilometre, in euros. */
const tariffs = {
  AIR: { base: 48, perKilometre: 0.075 },
  WEB_FARE: { base: 22, perKilometre: 0.045 },
  RAIL: { base: 24, perKilometre: 0.21 },
};

const longFlight = 4800;
const shareOfTaxes = 0.22;
const businessCabins = ['C', 'F', '1'];
const airCabins = ['M', 'W', 'C', 'F'];

/**
 * Returns the lowest fare of a journey in euros. It varies with the flight or train and the date and time of departure.
 */
function findLowestFare(journey: Journey): number {
  const [{ type, from, company, number, departure }] = journey;
  const { base, perKilometre } = tariffs[type];
  const demand = 0.8 + 0.6 * findChance(company, number, departure.clock);
  return (base + perKilometre * findDistance(from, journey[journey.length - 1].to)) * demand;
}

/** Whether the airline sells the fare family. An airline has either a Light or a Base fare, never both. */
const isSoldBy = (company: string, { code }: FareFamily): boolean =>
  code !== (baseFareAirlines.includes(company) ? 'LIGHT' : 'BASE');

/**
 * Whether the cabin of a fare was requested. If no cabin was requested for this means of transport, every cabin matches
 * except first class on planes.
 */
function isAskedFor({ cabin }: FareFamily, cabins: string[]): boolean {
  const isAir = airCabins.includes(cabin);
  const asked = cabins.filter((candidate) => airCabins.includes(candidate) === isAir);
  return asked.length > 0 ? asked.includes(cabin) : cabin !== 'F';
}

export function findFares(journey: Journey, cabins: string[], { currency, cards, policy }: Buyer): Fare[] {
  const [{ type, company }] = journey;
  const lowest = convert(findLowestFare(journey), 'EUR', currency);
  const isLong = journey.some(({ distance }) => distance > longFlight);
  const member = cards?.[company] ? memberFares[company] : undefined;
  const mayBeBusiness = findDuration(journey) >= policy.businessFrom * 60;
  return fareFamilies[type]
    .filter((family) => (isLong || !family.isLong) && isSoldBy(company, family) && isAskedFor(family, cabins))
    .map((family) => {
      const isMembers = member?.family === family.code;
      const amount = Math.round(lowest * family.factor * (isMembers ? member.factor : 1));
      const inPolicy = mayBeBusiness || !businessCabins.includes(family.cabin);
      return {
        family,
        amount,
        taxes: round(amount * shareOfTaxes),
        inPolicy,
        program: isMembers ? member.program : null,
      };
    });
}

/**
 * Marks fares as out of policy if they cost too much compared with the lowest fare of the same type. Business and first
 * class are exempt.
 */
export function judgePrices(options: Option[], { policy }: Buyer): void {
  for (const kind of ['AIR', 'WEB_FARE', 'RAIL']) {
    const fares = options.filter(({ type }) => type === kind).flatMap((option) => option.fares);
    const limit = Math.min(...fares.map(({ amount }) => amount)) * policy.tolerance;
    for (const fare of fares) fare.inPolicy &&= fare.amount <= limit || businessCabins.includes(fare.family.cabin);
  }
}
