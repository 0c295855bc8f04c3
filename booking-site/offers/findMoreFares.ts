import { fareFamilies } from '../data/fares';
import type { JourneyOption, Offer, PricedBound } from './Offer';

const roundTripFactor = 0.96;

const haveSameFareFamily = (a: PricedBound, b: PricedBound): boolean => a.fare.family === b.fare.family;

/**
 * Returns the same trip in other fare families. The outbound and the return are slightly cheaper if bought together.
 */
export function findMoreFares(selectedBounds: PricedBound[]): Offer[] {
  const share = selectedBounds.length > 1 ? roundTripFactor : 1;
  return fareFamilies.AIR.flatMap((family) => {
    const bounds = selectedBounds.flatMap(({ option }) => {
      const fare = option.fares.find((candidate) => candidate.family === family);
      return fare ? { option, fare: { ...fare, amount: Math.round(fare.amount * share) } } : [];
    });
    const isNew = bounds.some((bound, index) => !haveSameFareFamily(bound, selectedBounds[index]));
    if (bounds.length < selectedBounds.length || !isNew) return [];
    return { id: ['F', ...bounds.map(({ option }) => option.id), family.code].join('-'), bounds };
  });
}

/** Returns all fares of one bound, each as an offer for a separate ticket. */
export const createSingleFareOffers = (option: JourneyOption): Offer[] =>
  option.fares.map((fare) => ({ id: ['S', option.id, fare.family.code].join('-'), bounds: [{ option, fare }] }));
