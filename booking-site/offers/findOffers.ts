import { findArrival } from '../timetable/journeys';
import { shortestStay } from './findOptions';
import type { Choice, Offer, Option } from './Option';

const mostOffers = 25;

/** The ranking penalty for combining two different airlines or railways. */
const costOfOther = 3;

/** Returns the ranking penalty for combining two bounds, 0 being the best, or null if they can't be combined. */
function findDifference(out: Option, back: Option): number | null {
  const [company, other] = [out, back].map(({ journey }) => journey[0].company);
  const isTooSoon = back.journey[0].departure.instant < findArrival(out.journey).instant + shortestStay;
  const isSoldApart = out.type !== back.type || (out.type === 'WEB_FARE' && company !== other);
  if (isTooSoon || isSoldApart) return null;
  return company === other ? 0 : costOfOther;
}

/**
 * Returns the options at their lowest fares. If every option also has a fare for the airline's subscribers, returns
 * them a second time at those fares.
 */
function findPrices(options: Option[]): Choice[][] {
  const lowest = options.map((option) => ({ option, fare: option.fares[0] }));
  const subscribed = options.flatMap((option) => {
    const fare = option.fares.find(({ program }) => program === 'AFS');
    return fare ? { option, fare } : [];
  });
  return subscribed.length === options.length ? [lowest, subscribed] : [lowest];
}

/**
 * Combines outbounds and returns into offers. The airlines and railways take turns in the list, each starting with its
 * best trips.
 */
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
