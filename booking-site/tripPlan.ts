import { assertValid } from './InvalidRequest';
import type { JourneyOption, PricedBound } from './offers/Offer';
import { getTotalAmount } from './records/offer';
import { roundToCents } from './records/price';
import type { Booking, TripPlan } from './Sessions';

export const emptyTripPlan: TripPlan = { offers: [], stays: [], bags: [], trip: null, justification: null };

export function requireTripPlan({ tripPlan }: Booking): TripPlan {
  assertValid(tripPlan, 'there is no trip plan');
  return tripPlan;
}

/**
 * Returns the trip plan to which the next selection is added. If there is already a plan, the application must first
 * have asked to keep it or to discard it.
 */
export function getOpenTripPlan({ tripPlan }: Booking): TripPlan {
  assertValid(!tripPlan || tripPlan.isOpen, 'the existing trip plan must first be kept or discarded');
  return tripPlan ?? emptyTripPlan;
}

/** Returns the code of the reason for the trip. A booked trip that is being changed keeps its own reason. */
export const getTripReasonCode = ({ trip }: TripPlan, { search }: Booking): string | undefined =>
  trip ? trip.reason?.code : search?.tripReason;

export const listBounds = ({ offers }: TripPlan): PricedBound[] => offers.flatMap(({ bounds }) => bounds);

/** Returns the total price of the trip plan, in the traveller's currency. */
export function getTotalPrice(plan: TripPlan): number {
  const prices = [...plan.stays.map(({ amount }) => amount), ...plan.bags.map(({ price }) => price)];
  return roundToCents(prices.reduce((sum, price) => sum + price, getTotalAmount(listBounds(plan))));
}

export const isEmpty = ({ offers, stays }: TripPlan): boolean => offers.length + stays.length === 0;

/**
 * Returns a copy of the trip plan without the unwanted bounds, and without the bags that were only for these bounds. An
 * offer can lose one of its bounds and keep the other.
 */
export function filterBounds(plan: TripPlan, isWanted: (bound: PricedBound) => boolean): TripPlan {
  const offers = plan.offers.map((offer) => ({ ...offer, bounds: offer.bounds.filter(isWanted) }));
  return {
    ...plan,
    offers: offers.filter(({ bounds }) => bounds.length > 0),
    bags: plan.bags.filter(({ bounds }) => bounds.some(isWanted)),
  };
}

/** Returns a copy of the trip plan without the bounds that are sold as one of the given types. */
export const removeBounds = (plan: TripPlan, types: JourneyOption['type'][]): TripPlan =>
  filterBounds(plan, ({ option }) => !types.includes(option.type));

/** Returns the wanted bounds, grouped by offer. */
export const groupBoundsByOffer = (plan: TripPlan, isWanted: (bound: PricedBound) => boolean): PricedBound[][] =>
  filterBounds(plan, isWanted).offers.map(({ bounds }) => bounds);
