import type { JourneyOption, PricedBound } from './offers/Offer';
import { getTotalAmount } from './records/offer';
import { roundToCents } from './records/price';
import type { Basket, Booking } from './Sessions';
import { demand } from './Violation';

export const emptyBasket: Basket = { offers: [], stays: [], bags: [], trip: null, justification: null };

export function requireBasket({ basket }: Booking): Basket {
  demand(basket, 'there is no trip plan');
  return basket;
}

/**
 * Returns the trip plan to which the next selection is added. If there is already a plan, the application must first
 * have asked to keep it or to discard it.
 */
export function readyBasket({ basket }: Booking): Basket {
  demand(!basket || basket.isOpen, 'the site still has a plan, which was neither kept for a choice nor given up');
  return basket ?? emptyBasket;
}

/** Returns the code of the reason for the trip. A booked trip that is being changed keeps its own reason. */
export const findReasonCode = ({ trip }: Basket, { search }: Booking): string | undefined =>
  trip ? trip.reason?.code : search?.tripReason;

export const listBounds = ({ offers }: Basket): PricedBound[] => offers.flatMap(({ bounds }) => bounds);

/** Returns the total price of the trip plan, in the traveller's currency. */
export function findTotal(basket: Basket): number {
  const prices = [...basket.stays.map(({ amount }) => amount), ...basket.bags.map(({ price }) => price)];
  return roundToCents(prices.reduce((sum, price) => sum + price, getTotalAmount(listBounds(basket))));
}

export const isEmpty = ({ offers, stays }: Basket): boolean => offers.length + stays.length === 0;

/**
 * Returns a copy of the trip plan without the unwanted bounds, and without the bags that were only for these bounds. An
 * offer can lose one of its bounds and keep the other.
 */
export function keepBounds(basket: Basket, isWanted: (choice: PricedBound) => boolean): Basket {
  const offers = basket.offers.map((offer) => ({ ...offer, bounds: offer.bounds.filter(isWanted) }));
  return {
    ...basket,
    offers: offers.filter(({ bounds }) => bounds.length > 0),
    bags: basket.bags.filter(({ ways }) => ways.some(isWanted)),
  };
}

/** Returns a copy of the trip plan without the bounds that are sold as one of the given types. */
export const removeBounds = (basket: Basket, types: JourneyOption['type'][]): Basket =>
  keepBounds(basket, ({ option }) => !types.includes(option.type));

/** Returns the wanted bounds, grouped by offer. */
export const groupBounds = (basket: Basket, isWanted: (choice: PricedBound) => boolean): PricedBound[][] =>
  keepBounds(basket, isWanted).offers.map(({ bounds }) => bounds);
