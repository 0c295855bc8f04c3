import { getArrival } from '../timetable/journeys';
import { minTimeBeforeDeparture } from './findJourneyOptions';
import type { JourneyOption, Offer, PricedBound } from './Offer';

const maxOffers = 25;

/** The ranking penalty for combining two different airlines or railways. */
const otherCompanyPenalty = 3;

/** Returns the ranking penalty for combining two bounds, 0 being the best, or null if they can't be combined. */
function getCombinationPenalty(out: JourneyOption, back: JourneyOption): number | null {
  const [company, other] = [out, back].map(({ journey }) => journey[0].company);
  const isTooSoon = back.journey[0].departure.instant < getArrival(out.journey).instant + minTimeBeforeDeparture;
  const isSoldApart = out.type !== back.type || (out.type === 'WEB_FARE' && company !== other);
  if (isTooSoon || isSoldApart) return null;
  return company === other ? 0 : otherCompanyPenalty;
}

/**
 * Returns the options at their lowest fares. If every option also has a fare for the airline's subscribers, returns
 * them a second time at those fares.
 */
function getFareCombinations(options: JourneyOption[]): PricedBound[][] {
  const lowestFares = options.map((option) => ({ option, fare: option.fares[0] }));
  const subscriberFares = options.flatMap((option) => {
    const fare = option.fares.find(({ program }) => program === 'AFS');
    return fare ? { option, fare } : [];
  });
  return subscriberFares.length === options.length ? [lowestFares, subscriberFares] : [lowestFares];
}

/**
 * Combines outbounds and returns into offers. The airlines and railways take turns in the list, each starting with its
 * best trips.
 */
export function findOffers(outbounds: JourneyOption[], inbounds: JourneyOption[] | null): Offer[] {
  const trips = outbounds.flatMap((out, outIndex) => {
    if (!inbounds) return { options: [out], rank: outIndex };
    return inbounds.flatMap((back, backIndex) => {
      const penalty = getCombinationPenalty(out, back);
      return penalty === null ? [] : { options: [out, back], rank: outIndex + backIndex + penalty };
    });
  });
  const lastTurnByCompany = new Map<string, number>();
  const getNextTurn = ([{ journey }]: JourneyOption[]): number => {
    const turn = (lastTurnByCompany.get(journey[0].company) ?? 0) + 1;
    lastTurnByCompany.set(journey[0].company, turn);
    return turn;
  };
  return trips
    .sort((a, b) => a.rank - b.rank)
    .flatMap(({ options }) => getFareCombinations(options).map((bounds) => ({ bounds, turn: getNextTurn(options) })))
    .sort((a, b) => a.turn - b.turn)
    .slice(0, maxOffers)
    .map(({ bounds }, index) => ({ id: `reco${index}`, bounds }));
}
