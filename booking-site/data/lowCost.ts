import type { Wording } from '../language';

/** What can be bought with a low-cost flight, or with both of them; the price is that of one, in euros. */
export const lowCostBags: Record<string, { name: Wording; nameForBoth: Wording; price: number }> = {
  BAG15: {
    name: ['1 bag up to 15 kg', '1 bagage jusqu’à 15 kg'],
    nameForBoth: ['1 bag up to 15 kg, both ways', '1 bagage jusqu’à 15 kg, aller et retour'],
    price: 24,
  },
  BAG23: {
    name: ['1 bag up to 23 kg', '1 bagage jusqu’à 23 kg'],
    nameForBoth: ['1 bag up to 23 kg, both ways', '1 bagage jusqu’à 23 kg, aller et retour'],
    price: 35,
  },
};

export const speedyBoarding = 9;

/** A low-cost airline takes it for any credit card; the others by airline. In euros. */
export const lowCostCardFee = 3;
export const cardFees: Record<string, number | undefined> = { DL: 6, KL: 4.5, LH: 5, LX: 5, OS: 5 };
