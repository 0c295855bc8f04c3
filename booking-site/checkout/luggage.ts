import type { LuggageChoice } from '#kormex/records/booking/TravellerInput';
import { lowCostBags } from '../data/lowCost';
import type { Wording } from '../language';
import type { PricedBound } from '../offers/Offer';

/** A bag that can be bought with web fares, the flights that a low-cost airline sells on its own website. */
export interface LuggageOffer {
  code: string;
  name: Wording;
  /** The bound that the bag is for, as an index into the list of web fares. Null if the bag is for all of them. */
  bound: number | null;
  /** The price in euros. */
  price: number;
}

/** Returns the name of the form field for priority boarding on the flights of a bound. */
export const getPriorityBoardingFieldName = (bound: number): string => `PRIO_${bound}`;

/**
 * The price of a bag for both bounds, as a multiple of the price for one. Such a bag is sold only if the same airline
 * flies both.
 */
const roundTripFactor = 1.8;

export const haveSameAirline = (bounds: PricedBound[]): boolean =>
  new Set(bounds.map(({ option }) => option.journey[0].company)).size === 1;

export function listLuggageOffers(bounds: PricedBound[]): LuggageOffer[] {
  const bags = Object.entries(lowCostBags);
  const singleBoundOffers = bounds.flatMap((_, bound) =>
    bags.map(([code, { name, price }]) => ({ code, bound, name, price })),
  );
  if (bounds.length < 2 || !haveSameAirline(bounds)) return singleBoundOffers;
  const roundTripOffers = bags.map(([code, { roundTripName: name, price }]) => ({
    code: `${code}_RT`,
    bound: null,
    name,
    price: price * roundTripFactor,
  }));
  return [...singleBoundOffers, ...roundTripOffers];
}

export const findLuggageOffer = (
  bounds: PricedBound[],
  { luggageCode, boundIndex }: LuggageChoice,
): LuggageOffer | undefined =>
  listLuggageOffers(bounds).find(({ code, bound }) => code === luggageCode && (bound ?? boundIndex) === boundIndex);
