import type { BaggageOffer, OfferedPrice, OfferedService } from '#kormex/records/tripPlan/BaggageOffer';
import { extraBags } from '../data/extraBags';
import { translate } from '../language';
import type { Buyer } from '../offers/Buyer';
import type { Choice } from '../offers/Option';
import { convert } from './price';

/** Names a kind of bag on one way of the plan. */
export const nameBag = (kind: string, bound: number): string => `${kind}_${bound + 1}`;

export const writeBagPrice = (price: number, { currency }: Buyer): number =>
  Math.round(convert(price, 'EUR', currency));

/** The bags that can be added to those flights, each kind once for each way. */
export function writeBagOffer(flights: Choice[], buyer: Buyer, language: string): BaggageOffer {
  const services: OfferedService[] = [];
  const prices: OfferedPrice[] = [];
  for (const [bound, { option }] of flights.entries()) {
    for (const [kind, bag] of Object.entries(extraBags)) {
      const serviceKey = nameBag(kind, bound);
      const nameWeight = (weight: number): string => `${serviceKey}_${weight}`;
      const addPrice = (eligibilityKey: string, price: number): void => {
        const totalAmount = writeBagPrice(price, buyer);
        prices.push({ serviceKey, eligibilityKey, currencyCode: buyer.currency, totalAmount });
      };
      addPrice(serviceKey, bag.prices[0].price);
      for (const { weight, price } of bag.prices) if (weight) addPrice(nameWeight(weight), price);
      services.push({
        categoryCode: 'BAG',
        name: translate(bag.name, language),
        serviceKey,
        list_eligibility: [
          {
            eligibilityKey: serviceKey,
            listAssociation: [{ itineraryId: bound + 1 }],
            list_attribute: [
              { type: 'IS_CHARGEABLE', value: 'true' },
              { type: 'AIRLINE_CODE', value: option.journey[0].company },
            ],
            list_baggage: bag.prices.flatMap(({ weight }) =>
              weight ? [{ bagValue: String(weight), eligibilityKey: nameWeight(weight) }, { bagUnit: 'kg' }] : [],
            ),
          },
        ],
      });
    }
  }
  return { list_service: services, list_price: prices };
}
