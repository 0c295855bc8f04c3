import type { BookingFee } from '#kormex/records/booking/WebBookingDetailsModel';
import { cardFees, lowCostBags, lowCostCardFee, priorityBoardingPrice } from '../data/lowCost';
import type { CurrencyCode } from '../data/places';
import type { Wording } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { convertCurrency, roundToCents } from '../records/price';
import type { TripPlan } from '../Sessions';
import type { TravellerContext } from '../Topic';
import { groupBoundsByOffer, listBounds } from '../tripPlan';
import type { CheckoutInput } from './input';
import { findLuggageOffer, getPriorityBoardingFieldName } from './luggage';
import { isPaidByTravelPass, isTicketed, isTicketless, isWebFare, removeBookedElements } from './products';

interface SelectedBag {
  name: Wording;
  /** The flights that the bag is for, as indexes into the list of web fares. */
  bounds: number[];
  price: number;
}

const convertFromEuros = (euros: number, currency: CurrencyCode): number =>
  roundToCents(convertCurrency(euros, 'EUR', currency));

type ExtrasSelection = Pick<CheckoutInput, 'webfareLuggage' | 'numberOfBags' | 'prioBoarding'>;

/**
 * Returns the bags that the traveller has selected for web fares, either one by one (`webfareLuggage`) or as a number
 * of bags for each bound (`numberOfBags`).
 */
export function getSelectedBags(
  { webfareLuggage, numberOfBags }: ExtrasSelection,
  webFares: PricedBound[],
  currency: CurrencyCode,
): SelectedBag[] {
  const allBounds = webFares.map((_, index) => index);
  const individualBags = (webfareLuggage ?? []).flatMap((selection) => {
    const offer = selection && findLuggageOffer(webFares, selection);
    return offer ? [{ ...offer, bounds: offer.bound === null ? allBounds : [offer.bound] }] : [];
  });
  const countedBags = Array.from({ length: Number(numberOfBags ?? 0) }, () =>
    allBounds.map((bound) => ({ ...lowCostBags.BAG23, bounds: [bound] })),
  );
  return [...individualBags, ...countedBags.flat()].map(({ name, bounds, price }) => ({
    name,
    bounds,
    price: convertFromEuros(price, currency),
  }));
}

/**
 * Returns the charges for web fares that are booked together, in addition to their price: for bags, priority boarding
 * and payment by card. `group` contains these fares, and `webFares` all web fares that aren't booked yet.
 */
export function getWebFareCharges(
  input: ExtrasSelection,
  webFares: PricedBound[],
  group: PricedBound[],
  currency: CurrencyCode,
): Pick<BookingFee, 'type' | 'amount'>[] {
  const positions = group.map((bound) => webFares.indexOf(bound));
  // Charge a bag for several flights only once, with the first of them.
  const bags = getSelectedBags(input, webFares, currency).filter(({ bounds }) => positions.includes(bounds[0]));
  const hasPriorityBoarding = (bound: number): boolean =>
    input.prioBoarding?.some(({ name, code }) => code === 1 && name === getPriorityBoardingFieldName(bound)) ?? false;
  return [
    { type: 'BAG', amount: roundToCents(bags.reduce((sum, { price }) => sum + price, 0)) },
    {
      type: 'PRIO',
      amount: positions.filter(hasPriorityBoarding).length * convertFromEuros(priorityBoardingPrice, currency),
    },
    { type: 'CARD', amount: convertFromEuros(lowCostCardFee, currency) },
  ];
}

/** Returns the web fares that aren't booked yet, grouped by offer. The fares of a group are booked together. */
export const groupWebFaresByOffer = (plan: TripPlan): PricedBound[][] =>
  groupBoundsByOffer(removeBookedElements(plan), isWebFare);

const isCardPayment = (payment: string | undefined): boolean => !['ACC', 'CON', 'INV'].includes(payment ?? 'ACC');

/** Returns the airlines' fee for payment by card, in whole units of the traveller's currency. */
export function getCardFee(plan: TripPlan, airMOP: string | undefined, { site, traveller }: TravellerContext): number {
  const bounds = listBounds(removeBookedElements(plan));
  const isCharged = site.parameters[traveller.site].SITE_OB_FEE_ACTIVATION === true && !bounds.some(isTicketless);
  if (!isCharged || !isCardPayment(airMOP)) return 0;
  const tickets = bounds.filter((bound) => isTicketed(bound) && !isPaidByTravelPass(bound));
  const fees = tickets.map(({ option }) => cardFees[option.journey[0].company] ?? 0);
  return Math.round(convertCurrency(Math.max(0, ...fees), 'EUR', createBuyer(traveller).currency));
}

/** Returns the total fees for priority boarding and payment by card. Counts only flights that aren't booked yet. */
export function getTotalFees(plan: TripPlan, input: CheckoutInput, context: TravellerContext): number {
  const { currency } = createBuyer(context.traveller);
  const groups = groupWebFaresByOffer(plan);
  const charges = groups.flatMap((group) => getWebFareCharges(input, groups.flat(), group, currency));
  const webFareFees = charges.filter(({ type }) => type !== 'BAG').reduce((sum, { amount }) => sum + Number(amount), 0);
  return roundToCents(webFareFees + getCardFee(plan, input.airMOP, context));
}
