import type { Choice, Option } from './offers/Option';
import { addAmounts } from './records/offer';
import { round } from './records/price';
import type { Basket, Booking } from './Sessions';
import { demand } from './Violation';

export const emptyBasket: Basket = { offers: [], stays: [], bags: [], trip: null, justification: null };

export function requireBasket({ basket }: Booking): Basket {
  demand(basket, 'there is no trip plan');
  return basket;
}

/** What the next choice joins. The phone must have said whether the last plan is kept for that, or given up. */
export function readyBasket({ basket }: Booking): Basket {
  demand(!basket || basket.isOpen, 'the site still has a plan, which was neither kept for a choice nor given up');
  return basket ?? emptyBasket;
}

/** The code of why a trip is made; a booked one keeps its own. */
export const findReasonCode = ({ trip }: Basket, { search }: Booking): string | undefined =>
  trip ? trip.reason?.code : search?.tripReason;

export const listBounds = ({ offers }: Basket): Choice[] => offers.flatMap(({ bounds }) => bounds);

/** What all of it costs, in the traveller's currency. */
export function findTotal(basket: Basket): number {
  const prices = [...basket.stays.map(({ amount }) => amount), ...basket.bags.map(({ price }) => price)];
  return round(prices.reduce((sum, price) => sum + price, addAmounts(listBounds(basket))));
}

export const isEmpty = ({ offers, stays }: Basket): boolean => offers.length + stays.length === 0;

/** The same with only those ways, and their bags. An offer may lose one of its ways only. */
export function keepBounds(basket: Basket, isWanted: (choice: Choice) => boolean): Basket {
  const offers = basket.offers.map((offer) => ({ ...offer, bounds: offer.bounds.filter(isWanted) }));
  return {
    ...basket,
    offers: offers.filter(({ bounds }) => bounds.length > 0),
    bags: basket.bags.filter(({ ways }) => ways.some(isWanted)),
  };
}

/** What is left without all that is sold as one of these. */
export const removeBounds = (basket: Basket, types: Option['type'][]): Basket =>
  keepBounds(basket, ({ option }) => !types.includes(option.type));

/** Those ways as they are sold: one list for each offer that has any. */
export const groupBounds = (basket: Basket, isWanted: (choice: Choice) => boolean): Choice[][] =>
  keepBounds(basket, isWanted).offers.map(({ bounds }) => bounds);
