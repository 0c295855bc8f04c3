/*
 * Lists the extra luggage that can be added to a bound, as one list of names and one of prices.
 * Both are made from the same table, and serviceKey links a name to its price.
 */
import type { AvailableServices } from '#kormex/records/tripPlan/AvailableServices';
import { extraBags } from '../data/extraBags';
import { translate, type Wording } from '../language';
import type { Buyer } from '../offers/Buyer';
import { getBagPrice } from './bagOffer';

/**
 * The table below picks prices by position, so reordering a prices list in the data would change
 * the price of an extra.
 */
const { BAG, HEAVY, SPORT } = extraBags;

/** The extras that can be bought with a flight. */
const extras: { key: string; name: Wording; price: [out: number, back: number] }[] = [
  { key: 'BAG23', name: ['Bag up to 23 kg', 'Bagage jusqu’à 23 kg'], price: BAG.prices[0].price },
  { key: 'BAG32', name: ['Bag up to 32 kg', 'Bagage jusqu’à 32 kg'], price: HEAVY.prices[1].price },
  { key: 'SPORT', name: SPORT.name, price: SPORT.prices[0].price },
];

export const createExtraServices = (bound: number, buyer: Buyer, language: string): AvailableServices => ({
  list_service: extras.map(({ key, name }) => ({
    categoryCode: 'BAG',
    name: translate(name, language),
    serviceKey: key,
  })),
  list_price: extras.map(({ key, price }) => ({
    serviceKey: key,
    currencyCode: buyer.currency,
    totalAmount: getBagPrice(price, bound, buyer),
  })),
});
