import type { Fare, Option } from './Option';

/** An offer of the combined list: one way, or both ways at one price. */
export interface Offer {
  id: string;
  /** The way out, and the way back if there is one. */
  bounds: Option[];
  /** Of each bound, all of one family. */
  fares: Fare[];
}

const mostOffers = 25;

export const addAmounts = (fares: Fare[]): number => fares.reduce((sum, { amount }) => sum + amount, 0);

/** Both ways are sold by one company. */
const canBeSoldTogether = (out: Option, back: Option): boolean =>
  out.type === back.type && out.journey[0].company === back.journey[0].company;

/** Each way out with its ways back, those first that stand high in both lists. */
export function findOffers(outbounds: Option[], inbounds: Option[] | null): Offer[] {
  const trips = inbounds
    ? outbounds.flatMap((out, place) =>
        inbounds.flatMap((back, backPlace) =>
          canBeSoldTogether(out, back) ? { bounds: [out, back], rank: place + backPlace } : [],
        ),
      )
    : outbounds.map((out, rank) => ({ bounds: [out], rank }));
  return trips
    .sort((a, b) => a.rank - b.rank)
    .slice(0, mostOffers)
    .map(({ bounds }, index) => ({ id: `reco${index}`, bounds, fares: bounds.map(({ fares }) => fares[0]) }));
}
