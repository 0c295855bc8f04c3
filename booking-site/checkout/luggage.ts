import type { LuggageChoice } from '#kormex/records/booking/TravellerInput';
import { lowCostBags } from '../data/lowCost';
import type { Wording } from '../language';
import type { Choice } from '../offers/Option';

/** A bag that can be bought with low-cost flights. */
export interface LuggageOffer {
  code: string;
  name: Wording;
  /** Position of its flights among the low-cost ones; null for all of them. */
  bound: number | null;
  /** In euros. */
  price: number;
}

/** Names the offer to be the first on board of a flight. */
export const nameBoarding = (bound: number): string => `PRIO_${bound}`;

/** Of what the bags cost on both ways; an airline that flies both of them sells them together, too. */
const bothWays = 1.8;

export const isOneAirline = (bounds: Choice[]): boolean =>
  new Set(bounds.map(({ option }) => option.journey[0].company)).size === 1;

export function findLuggage(bounds: Choice[]): LuggageOffer[] {
  const bags = Object.entries(lowCostBags);
  const single = bounds.flatMap((_, bound) => bags.map(([code, { name, price }]) => ({ code, bound, name, price })));
  if (bounds.length < 2 || !isOneAirline(bounds)) return single;
  const joint = bags.map(([code, { nameForBoth: name, price }]) => ({
    code: `${code}_RT`,
    bound: null,
    name,
    price: price * bothWays,
  }));
  return [...single, ...joint];
}

export const findLuggageOffer = (
  bounds: Choice[],
  { luggageCode, boundIndex }: LuggageChoice,
): LuggageOffer | undefined =>
  findLuggage(bounds).find(({ code, bound }) => code === luggageCode && (bound ?? boundIndex) === boundIndex);
