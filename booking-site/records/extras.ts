import type { AvailableServices } from '#kormex/records/tripPlan/AvailableServices';
import { translate, type Wording } from '../language';
import type { Buyer } from '../offers/Buyer';
import { convert } from './price';

/** What can be bought with a flight, in euros. */
const extras: { key: string; name: Wording; price: number }[] = [
  { key: 'BAG23', name: ['Bag up to 23 kg', 'Bagage jusqu’à 23 kg'], price: 35 },
  { key: 'BAG32', name: ['Bag up to 32 kg', 'Bagage jusqu’à 32 kg'], price: 75 },
  { key: 'SPORT', name: ['Sports equipment', 'Équipement de sport'], price: 60 },
];

export const writeExtras = ({ currency }: Buyer, language: string): AvailableServices => ({
  list_service: extras.map(({ key, name }) => ({
    categoryCode: 'BAG',
    name: translate(name, language),
    serviceKey: key,
  })),
  list_price: extras.map(({ key, price }) => ({
    serviceKey: key,
    currencyCode: currency,
    totalAmount: Math.round(convert(price, 'EUR', currency)),
  })),
});
