import type { Wording } from '../language';

/** A type of bag that can be added to a flight in the trip plan, unless the flight is a web fare. */
interface ExtraBag {
  name: Wording;
  /**
   * The prices in euros, for the first bound (`out`) and for any other bound (`back`). `weight` is in kilograms, and
   * missing if the price doesn't depend on it.
   */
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

/** The highest number of extra bags that an airline accepts on one bound. */
export const maxExtraBags = 2;
