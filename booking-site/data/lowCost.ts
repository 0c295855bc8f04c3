import type { Wording } from '../language';

/** What can be bought with a low-cost flight, in euros. */
export const lowCostBags: Record<string, { name: Wording; price: number }> = {
  BAG15: { name: ['1 bag up to 15 kg', '1 bagage jusqu’à 15 kg'], price: 24 },
  BAG23: { name: ['1 bag up to 23 kg', '1 bagage jusqu’à 23 kg'], price: 35 },
};

export const speedyBoarding = 9;

/** A low-cost airline takes it for any credit card; the others by airline. In euros. */
export const lowCostCardFee = 3;
export const cardFees: Record<string, number | undefined> = { DL: 6, KL: 4.5, LH: 5, LX: 5, OS: 5 };
