import { InvalidRequest } from '../InvalidRequest';
import type { JourneyOption, PricedBound } from './Offer';

/** Returns the number that identifies a price in the single view, the result list that shows one bound at a time. */
export const getPriceNumber = ({ option, fare }: PricedBound): number => option.id * 10 + fare.family.group;

/**
 * Returns the reference that links a return price to a matching outbound price. The parameters are the numbers that
 * identify these prices, not amounts.
 */
export const createPriceLink = (outbound: number, inbound: number): Record<string, number> => ({
  [outbound]: outbound * 10_000 + inbound,
});

/** Returns the price with the given number. Throws an `InvalidRequest` if the site hasn't offered it. */
export function findPricedBound(options: JourneyOption[], number: number | string | undefined): PricedBound {
  const bounds = options.flatMap((option) => option.fares.map((fare) => ({ option, fare })));
  const pricedBound = bounds.find((bound) => getPriceNumber(bound) === number);
  if (!pricedBound) throw new InvalidRequest('the price must be one of the offered prices');
  return pricedBound;
}
