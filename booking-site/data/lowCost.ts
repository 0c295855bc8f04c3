import type { Wording } from '../language';

/**
 * The bags that can be bought with flights from a low-cost airline's own website. `price` is the price for one bound,
 * in euros. `roundTripName` is the name of a bag that is bought for the outbound and the return together.
 */
export const lowCostBags: Record<string, { name: Wording; roundTripName: Wording; price: number }> = {
  BAG15: {
    name: ['1 bag up to 15 kg', '1 bagage jusqu’à 15 kg'],
    roundTripName: ['1 bag up to 15 kg, both ways', '1 bagage jusqu’à 15 kg, aller et retour'],
    price: 24,
  },
  BAG23: {
    name: ['1 bag up to 23 kg', '1 bagage jusqu’à 23 kg'],
    roundTripName: ['1 bag up to 23 kg, both ways', '1 bagage jusqu’à 23 kg, aller et retour'],
    price: 35,
  },
};

/** The price of priority boarding for one bound, in euros. */
export const priorityBoardingPrice = 9;

/**
 * The fees in euros for payment by card. `lowCostCardFee` applies to flights from a low-cost airline's own website.
 * `cardFees` lists the fees of other airlines.
 */
export const lowCostCardFee = 3;
export const cardFees: Record<string, number | undefined> = { DL: 6, KL: 4.5, LH: 5, LX: 5, OS: 5 };
