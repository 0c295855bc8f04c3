import { baseFareAirlines, type FareFamily, fareFamilies, memberFares } from '../data/fares';
import { convertCurrency, roundToCents } from '../records/price';
import { getPseudoRandomNumber } from '../timetable/chance';
import { getDistance } from '../timetable/distance';
import { getDuration, type Journey } from '../timetable/journeys';
import type { Buyer } from './Buyer';
import type { Fare, JourneyOption } from './Offer';

/** The base price and the price per kilometre, in euros. */
const tariffs = {
  AIR: { base: 48, perKilometre: 0.075 },
  WEB_FARE: { base: 22, perKilometre: 0.045 },
  RAIL: { base: 24, perKilometre: 0.21 },
};

const longFlightDistance = 4800;
const shareOfTaxes = 0.22;
const businessCabins = ['C', 'F', '1'];
const airCabins = ['M', 'W', 'C', 'F'];

/**
 * Returns the lowest fare of a journey in euros. It varies with the flight or train and the date and time of departure.
 */
function getLowestFareAmount(journey: Journey): number {
  const [{ type, from, company, number, departure }] = journey;
  const { base, perKilometre } = tariffs[type];
  const demandFactor = 0.8 + 0.6 * getPseudoRandomNumber(company, number, departure.clock);
  return (base + perKilometre * getDistance(from, journey[journey.length - 1].to)) * demandFactor;
}

/** Whether the airline sells the fare family. An airline has either a Light or a Base fare, never both. */
const hasFareFamily = (company: string, { code }: FareFamily): boolean =>
  code !== (baseFareAirlines.includes(company) ? 'LIGHT' : 'BASE');

/**
 * Whether the cabin of a fare was requested. If no cabin was requested for this means of transport, every cabin matches
 * except first class on planes.
 */
function isCabinRequested({ cabin }: FareFamily, cabins: string[]): boolean {
  const isAir = airCabins.includes(cabin);
  const requestedCabins = cabins.filter((candidate) => airCabins.includes(candidate) === isAir);
  return requestedCabins.length > 0 ? requestedCabins.includes(cabin) : cabin !== 'F';
}

export function findFares(journey: Journey, cabins: string[], { currency, cards, policy }: Buyer): Fare[] {
  const [{ type, company }] = journey;
  const lowestAmount = convertCurrency(getLowestFareAmount(journey), 'EUR', currency);
  const isLong = journey.some(({ distance }) => distance > longFlightDistance);
  const memberFare = cards?.[company] ? memberFares[company] : undefined;
  const isBusinessAllowed = getDuration(journey) >= policy.minHoursForBusiness * 60;
  return fareFamilies[type]
    .filter(
      (family) =>
        (isLong || !family.isLongHaulOnly) && hasFareFamily(company, family) && isCabinRequested(family, cabins),
    )
    .map((family) => {
      const isMemberFare = memberFare?.family === family.code;
      const amount = Math.round(lowestAmount * family.factor * (isMemberFare ? memberFare.factor : 1));
      const inPolicy = isBusinessAllowed || !businessCabins.includes(family.cabin);
      return {
        family,
        amount,
        taxes: roundToCents(amount * shareOfTaxes),
        inPolicy,
        program: isMemberFare ? memberFare.program : null,
      };
    });
}

/**
 * Marks fares as out of policy if they cost too much compared with the lowest fare of the same type. Business and first
 * class are exempt.
 */
export function markFaresOutOfPolicy(options: JourneyOption[], { policy }: Buyer): void {
  for (const kind of ['AIR', 'WEB_FARE', 'RAIL']) {
    const fares = options.filter(({ type }) => type === kind).flatMap((option) => option.fares);
    const limit = Math.min(...fares.map(({ amount }) => amount)) * policy.maxPriceFactor;
    for (const fare of fares) fare.inPolicy &&= fare.amount <= limit || businessCabins.includes(fare.family.cabin);
  }
}
