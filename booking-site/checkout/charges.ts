import type { BookingFee } from '#kormex/records/booking/WebBookingDetailsModel';
import { groupBounds, listBounds } from '../basket';
import { cardFees, lowCostBags, lowCostCardFee, speedyBoarding } from '../data/lowCost';
import type { CurrencyCode } from '../data/places';
import type { Wording } from '../language';
import { describeBuyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { convert, round } from '../records/price';
import type { Basket } from '../Sessions';
import type { TravellerCall } from '../Topic';
import type { CheckoutInput } from './input';
import { findLuggageOffer, nameBoarding } from './luggage';
import { findAdded, isOnPass, isTicketed, isTicketless, isWebFare } from './products';

interface BoughtBag {
  name: Wording;
  /** Positions of its flights among the web fares. */
  bounds: number[];
  price: number;
}

const priceOf = (euros: number, currency: CurrencyCode): number => round(convert(euros, 'EUR', currency));

type Choices = Pick<CheckoutInput, 'webfareLuggage' | 'numberOfBags' | 'prioBoarding'>;

/** The bags that the traveller has chosen one by one, or as a number for each flight. */
export function findBags(
  { webfareLuggage, numberOfBags }: Choices,
  webFares: Choice[],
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

/** What comes on top of the fares of some of the web fares, which are booked as one. */
export function findCharges(
  input: Choices,
  webFares: Choice[],
  own: Choice[],
  currency: CurrencyCode,
): Pick<BookingFee, 'type' | 'amount'>[] {
  const positions = own.map((choice) => webFares.indexOf(choice));
  // A bag for all flights is charged with the first of them
  const bags = findBags(input, webFares, currency).filter(({ bounds }) => positions.includes(bounds[0]));
  const isFirst = (bound: number): boolean =>
    input.prioBoarding?.some(({ name, code }) => code === 1 && name === nameBoarding(bound)) ?? false;
  return [
    { type: 'BAG', amount: round(bags.reduce((sum, { price }) => sum + price, 0)) },
    { type: 'PRIO', amount: positions.filter(isFirst).length * priceOf(speedyBoarding, currency) },
    { type: 'CARD', amount: priceOf(lowCostCardFee, currency) },
  ];
}

/** Web fares are booked as they are sold. */
export const groupWebFares = (basket: Basket): Choice[][] => groupBounds(findAdded(basket), isWebFare);

const isCard = (payment: string | undefined): boolean => !['ACC', 'CON', 'INV'].includes(payment ?? 'ACC');

/** What the airline takes for payment with a card, in whole units of the traveller's currency. */
export function findCardFee(basket: Basket, airMOP: string | undefined, { site, traveller }: TravellerCall): number {
  const bounds = listBounds(findAdded(basket));
  const isCharged = site.parameters[traveller.site].SITE_OB_FEE_ACTIVATION === true && !bounds.some(isTicketless);
  if (!isCharged || !isCard(airMOP)) return 0;
  const tickets = bounds.filter((choice) => isTicketed(choice) && !isOnPass(choice));
  const fees = tickets.map(({ option }) => cardFees[option.journey[0].company] ?? 0);
  return Math.round(convert(Math.max(0, ...fees), 'EUR', describeBuyer(traveller).currency));
}

/** All that a trip costs beside its fares and bags. */
export function addCharges(basket: Basket, input: CheckoutInput, call: TravellerCall): number {
  const { currency } = describeBuyer(call.traveller);
  const groups = groupWebFares(basket);
  const charges = groups.flatMap((own) => findCharges(input, groups.flat(), own, currency));
  const others = charges.filter(({ type }) => type !== 'BAG').reduce((sum, { amount }) => sum + Number(amount), 0);
  return round(others + findCardFee(basket, input.airMOP, call));
}
