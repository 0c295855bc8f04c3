import { fareFamilies } from '../data/fares';
import type { Choice, Offer, Option } from './Option';

const saving = 0.96;

const isSame = (a: Choice, b: Choice): boolean => a.fare.family === b.fare.family;

/**
 * Returns the same trip in other fare families. The outbound and the return are slightly cheaper if bought together.
 */
export function findMoreFares(chosen: Choice[]): Offer[] {
  const share = chosen.length > 1 ? saving : 1;
  return fareFamilies.AIR.flatMap((family) => {
    const bounds = chosen.flatMap(({ option }) => {
      const fare = option.fares.find((candidate) => candidate.family === family);
      return fare ? { option, fare: { ...fare, amount: Math.round(fare.amount * share) } } : [];
    });
    const isNew = bounds.some((bound, index) => !isSame(bound, chosen[index]));
    if (bounds.length < chosen.length || !isNew) return [];
    return { id: ['F', ...bounds.map(({ option }) => option.id), family.code].join('-'), bounds };
  });
}

/** Returns all fares of one bound, each as an offer for a separate ticket. */
export const findSingleFares = (option: Option): Offer[] =>
  option.fares.map((fare) => ({ id: ['S', option.id, fare.family.code].join('-'), bounds: [{ option, fare }] }));
