import type { Fare, Option } from './Option';

/** An offer of the combined list: one way, or both ways at one price. */
export interface Offer {
  id: string;
  /** The way out, and the way back if there is one. */
  bounds: Option[];
  /** One for each bound. */
  fares: Fare[];
}

const mostOffers = 25;

/** Two airlines on one trip come after one on both ways. */
const costOfOther = 3;

/** How well both ways go together, from 0; null when nobody sells them as one. */
function findDifference(out: Option, back: Option): number | null {
  const [company, other] = [out, back].map(({ journey }) => journey[0].company);
  if (out.type !== back.type || (out.type === 'WEB_FARE' && company !== other)) return null;
  return company === other ? 0 : costOfOther;
}

/** The lowest price, and that for a traveller with the airline's card. */
function findPrices(bounds: Option[]): Fare[][] {
  const members = bounds.flatMap(({ fares }) => fares.find(({ program }) => program === 'AFS') ?? []);
  const lowest = bounds.map(({ fares }) => fares[0]);
  return members.length === bounds.length ? [lowest, members] : [lowest];
}

/** Flights, web fares and trains take turns; in each of them those come first whose ways stand high in both lists. */
export function findOffers(outbounds: Option[], inbounds: Option[] | null): Offer[] {
  const trips = outbounds.flatMap((out, place) => {
    if (!inbounds) return { bounds: [out], rank: place };
    return inbounds.flatMap((back, backPlace) => {
      const difference = findDifference(out, back);
      return difference === null ? [] : { bounds: [out, back], rank: place + backPlace + difference };
    });
  });
  const counts = { AIR: 0, WEB_FARE: 0, RAIL: 0 };
  return trips
    .sort((a, b) => a.rank - b.rank)
    .flatMap(({ bounds }) => findPrices(bounds).map((fares) => ({ bounds, fares, turn: ++counts[bounds[0].type] })))
    .sort((a, b) => a.turn - b.turn)
    .slice(0, mostOffers)
    .map(({ bounds, fares }, index) => ({ id: `reco${index}`, bounds, fares }));
}
