import type { Wording } from '../language';

/** What can be added to a flight with a ticket. */
interface ExtraBag {
  name: Wording;
  /** By the weight in kilograms; what has none is sold as it is. In euros, for the way out and for the others. */
  prices: { weight?: number; price: [out: number, back: number] }[];
}

export const extraBags: Record<string, ExtraBag> = {
  BAG: { name: ['Extra bag', 'Bagage supplémentaire'], prices: [{ weight: 23, price: [35, 42] }] },
  HEAVY: {
    name: ['Heavy bag', 'Bagage lourd'],
    prices: [
      { weight: 28, price: [55, 55] },
      { weight: 32, price: [75, 70] },
    ],
  },
  SPORT: { name: ['Sports equipment', 'Équipement de sport'], prices: [{ price: [60, 60] }] },
};

/** An airline takes no more of them on one way. */
export const mostExtraBags = 2;
