/*
 * Builds the offer of extra bags as two lists, services and prices, which are linked by
 * eligibility keys. While createBagOffer goes through the kinds of bag and the bounds, it creates
 * each service and adds the matching prices to a shared list on the way. Both lists must therefore
 * use the same keys.
 */
import type { BaggageOffer, OfferedPrice, OfferedService } from '#kormex/records/tripPlan/BaggageOffer';
import { extraBags } from '../data/extraBags';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { PricedBound } from '../offers/Offer';
import { convertCurrency } from './price';

/** Returns the key that identifies a kind of bag on one bound of the trip plan. */
export const getBagKey = (kind: string, bound: number): string => `${kind}_${bound + 1}`;

/**
 * Prices are stored in euros as a pair, the first for bound 0 and the second for any later bound.
 * The result is rounded to whole units of the buyer's currency.
 */
export const getBagPrice = ([out, back]: [number, number], bound: number, { currency }: Buyer): number =>
  Math.round(convertCurrency(bound === 0 ? out : back, 'EUR', currency));

/** Returns the bags that can be added to the given flights. Each kind of bag is offered for every bound. */
export function createBagOffer(flights: PricedBound[], buyer: Buyer, language: string): BaggageOffer {
  const prices: OfferedPrice[] = [];
  const services = Object.entries(extraBags).map(([serviceKey, bag]): OfferedService => {
    const list_eligibility = flights.map(({ option }, bound) => {
      const eligibilityKey = getBagKey(serviceKey, bound);
      // Extends the key of the bound with a weight: a kind "X" on the first bound has the key
      // "X_1", and its 20 kg bag "X_1_20".
      const getWeightKey = (weight: number): string => `${eligibilityKey}_${weight}`;
      const addPrice = (key: string, price: [number, number]): void => {
        const totalAmount = getBagPrice(price, bound, buyer);
        prices.push({ serviceKey, eligibilityKey: key, currencyCode: buyer.currency, totalAmount });
      };
      // The key without a weight gets the first price in the list. Each entry with a weight then
      // adds a price of its own, so weights of 15 and 20 lead to three prices for each bound.
      addPrice(eligibilityKey, bag.prices[0].price);
      for (const { weight, price } of bag.prices) if (weight) addPrice(getWeightKey(weight), price);
      return {
        eligibilityKey,
        listAssociation: [{ itineraryId: bound + 1 }],
        list_attribute: [
          { type: 'IS_CHARGEABLE' as const, value: 'true' },
          { type: 'AIRLINE_CODE' as const, value: option.journey[0].company },
        ],
        list_baggage: bag.prices.flatMap(({ weight }) =>
          weight ? [{ bagValue: String(weight), eligibilityKey: getWeightKey(weight) }, { bagUnit: 'kg' }] : [],
        ),
      };
    });
    return { categoryCode: 'BAG', name: translate(bag.name, language), serviceKey, list_eligibility };
  });
  return { list_service: services, list_price: prices };
}
