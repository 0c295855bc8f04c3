import type { BookingFee } from '#kormex/records/booking/WebBookingDetailsModel';
import { groupBounds, listBounds } from '../basket';
import { cardFees, lowCostBags, lowCostCardFee, speedyBoarding } from '../data/lowCost';
import type { CurrencyCode } from '../data/places';
import type { Wording } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { convertCurrency, roundToCents } from '../records/price';
import type { Basket } from '../Sessions';
import type { TravellerCall } from '../Topic';
import type { CheckoutInput } from './input';
import { findLuggageOffer, nameBoarding } from './luggage';
import { findAdded, isOnPass, isTicketed, isTicketless, isWebFare } from './products';

interface BoughtBag {
  name: Wording;
  /** The flights that the bag is for, as indexes into the list of web fares. */
  bounds: number[];
  price: number;
}

const priceOf = (euros: number, currency: CurrencyCode): number =>
  roundToCents(convertCurrency(euros, 'EUR', currency));

type Choices = Pick<CheckoutInput, 'webfareLuggage' | 'numberOfBags' | 'prioBoarding'>;

/**
 * Returns the bags that the traveller has selected for web fares, either one by one (`webfareLuggage`) or as a number
 * of bags for each bound (`numberOfBags`).
 */
export function findBags(
  { webfareLuggage, numberOfBags }: Choices,
  webFares: PricedBound[],
  currency: CurrencyCode,
): BoughtBag[] {
  const all = webFares.map((_, index) => index);
  const chosen = (webfareLuggage ?? []).flatMap((choice) => {
    const offer = choice && findLuggageOffer(webFares, choice);
    return offer ? [{ ...offer, bounds: offer.bound === null ? all : [offer.bound] }] : [];
  });
  const counted = Array.from({ length: Number(numberOfBags ?? 0) }, () =>
    all.map((bound) => ({ ...lowCostBags.BAG23, bounds: [bound] })),
  );
  return [...chosen, ...counted.flat()].map(({ name, bounds, price }) => ({
    name,
    bounds,
    price: priceOf(price, currency),
  }));
}

/**
 * Returns the charges for web fares that are booked together, in addition to their price: for bags, priority boarding
 * and payment by card. `own` contains these fares, and `webFares` all web fares that aren't booked yet.
 */
export function findCharges(
  input: Choices,
  webFares: PricedBound[],
  own: PricedBound[],
  currency: CurrencyCode,
): Pick<BookingFee, 'type' | 'amount'>[] {
  const positions = own.map((choice) => webFares.indexOf(choice));
  // Charge a bag for several flights only once, with the first of them.
  const bags = findBags(input, webFares, currency).filter(({ bounds }) => positions.includes(bounds[0]));
  const isFirst = (bound: number): boolean =>
    input.prioBoarding?.some(({ name, code }) => code === 1 && name === nameBoarding(bound)) ?? false;
  return [
    { type: 'BAG', amount: roundToCents(bags.reduce((sum, { price }) => sum + price, 0)) },
    { type: 'PRIO', amount: positions.filter(isFirst).length * priceOf(speedyBoarding, currency) },
    { type: 'CARD', amount: priceOf(lowCostCardFee, currency) },
  ];
}

/** Returns the web fares that aren't booked yet, grouped by offer. The fares of a group are booked together. */
export const groupWebFares = (basket: Basket): PricedBound[][] => groupBounds(findAdded(basket), isWebFare);

const isCard = (payment: string | undefined): boolean => !['ACC', 'CON', 'INV'].includes(payment ?? 'ACC');

/** Returns the airlines' fee for payment by card, in whole units of the traveller's currency. */
export function findCardFee(basket: Basket, airMOP: string | undefined, { site, traveller }: TravellerCall): number {
  const bounds = listBounds(findAdded(basket));
  const isCharged = site.parameters[traveller.site].SITE_OB_FEE_ACTIVATION === true && !bounds.some(isTicketless);
  if (!isCharged || !isCard(airMOP)) return 0;
  const tickets = bounds.filter((choice) => isTicketed(choice) && !isOnPass(choice));
  const fees = tickets.map(({ option }) => cardFees[option.journey[0].company] ?? 0);
  return Math.round(convertCurrency(Math.max(0, ...fees), 'EUR', createBuyer(traveller).currency));
}

/** Returns the total fees for priority boarding and payment by card. Counts only flights that aren't booked yet. */
export function addCharges(basket: Basket, input: CheckoutInput, call: TravellerCall): number {
  const { currency } = createBuyer(call.traveller);
  const groups = groupWebFares(basket);
  const charges = groups.flatMap((own) => findCharges(input, groups.flat(), own, currency));
  const others = charges.filter(({ type }) => type !== 'BAG').reduce((sum, { amount }) => sum + Number(amount), 0);
  return roundToCents(others + findCardFee(basket, input.airMOP, call));
}
