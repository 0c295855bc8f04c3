import { findArrival } from '../timetable/journeys';
import { shortestStay } from './findOptions';
import type { Choice, Offer, Option } from './Option';

const mostOffers = 25;

/** Two airlines on one trip come after one on both ways. */
const costOfOther = 3;

/** How well both ways go together, from 0; null when they can't be one trip. */
function findDifference(out: Option, back: Option): number | null {
  const [company, other] = [out, back].map(({ journey }) => journey[0].company);
  const isTooSoon = back.journey[0].departure.instant < findArrival(out.journey).instant + shortestStay;
  const isSoldApart = out.type !== back.type || (out.type === 'WEB_FARE' && company !== other);
  if (isTooSoon || isSoldApart) return null;
  return company === other ? 0 : costOfOther;
}

/** At the lowest fares, and at those for a subscriber of the airline. */
function findPrices(options: Option[]): Choice[][] {
  const lowest = options.map((option) => ({ option, fare: option.fares[0] }));
  const subscribed = options.flatMap((option) => {
    const fare = option.fares.find(({ program }) => program === 'AFS');
    return fare ? { option, fare } : [];
  });
  return subscribed.length === options.length ? [lowest, subscribed] : [lowest];
}

/** The companies take turns; of each those trips come first whose ways stand high in both lists. */
export function findOffers(outbounds: Option[], inbounds: Option[] | null): Offer[] {
  const trips = outbounds.flatMap((out, place) => {
    if (!inbounds) return { options: [out], rank: place };
    return inbounds.flatMap((back, backPlace) => {
      const difference = findDifference(out, back);
      return difference === null ? [] : { options: [out, back], rank: place + backPlace + difference };
    });
  });
  const turns = new Map<string, number>();
  const takeTurn = ([{ journey }]: Option[]): number => {
    const turn = (turns.get(journey[0].company) ?? 0) + 1;
    turns.set(journey[0].company, turn);
    return turn;
  };
  return trips
    .sort((a, b) => a.rank - b.rank)
    .flatMap(({ options }) => findPrices(options).map((bounds) => ({ bounds, turn: takeTurn(options) })))
    .sort((a, b) => a.turn - b.turn)
    .slice(0, mostOffers)
    .map(({ bounds }, index) => ({ id: `reco${index}`, bounds }));
}
