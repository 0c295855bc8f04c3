/*
 * Builds the two kinds of result list for a search: a single view with one bound at a time, and a
 * combined list of complete offers. Both turn each result into a record, add the filter choices
 * that occur in the results, and warn if the results are not at the requested time. The single
 * view also compares fares with the lowest amount in the list and passes on the routes the
 * traveller has already booked.
 */
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { ClassicSearchModel } from '#kormex/records/search/ClassicSearchModel';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import { changes, fareFamilies, refunds } from '../data/fares';
import { translate, type Wording } from '../language';
import { createBuyer } from '../offers/Buyer';
import type { FoundOptions } from '../offers/findJourneyOptions';
import type { Offer } from '../offers/Offer';
import type { TravellerContext } from '../Topic';
import { createFilterOptions } from './leg';
import { createOfferRecord } from './offer';
import { createFareGroup, createRecommendation, getRouteKey } from './recommendation';
import { parsePlaceAndTerminal } from './ride';

const otherTimeWarning: Wording = [
  'There is nothing at the time you asked for. These are the offers of the whole day.',
  "Il n'y a rien à l'heure demandée. Voici les offres de toute la journée.",
];

interface WithWarnings {
  warnings: ServerMessage[];
}

/**
 * One search result at another time is enough for the warning, and it is given once even if
 * several bounds are affected.
 */
const createTimeWarnings = (foundOptions: FoundOptions[], language: string): WithWarnings => ({
  warnings: foundOptions.some(({ isAtOtherTime }) => isAtOtherTime)
    ? [{ code: '11206', localizedMessage: `${translate(otherTimeWarning, language)} (11206)`, type: 'W' }]
    : [],
});

/** Returns the airline and the route of each bound that the traveller has booked by air, such as "BA LHR NCE". */
const listBookedRoutes = ({ site, traveller }: TravellerContext): string[] =>
  site.trips
    .filter((trip) => trip.traveller === traveller.loginName)
    .flatMap(({ air }) => air?.bounds ?? [])
    .map((flights) => {
      // A booked flight stores a place that may include a terminal, so it is reduced to its code
      // before it becomes part of the key. The ends of a connection are the start of its first
      // flight and the end of its last.
      const [from, to] = [flights[0].from, flights[flights.length - 1].to].map(
        (place) => parsePlaceAndTerminal(place).code,
      );
      // The airline is the text before the first space, so "BA 342" gives BA. A connection is
      // listed under the airline of its first flight.
      return getRouteKey(flights[0].flight.split(' ')[0], from, to);
    });

/**
 * Creates the single view, the result list that shows one bound at a time. It shows returns if the price of an outbound
 * is given, and outbounds otherwise.
 */
export function createSingleView(
  foundOptions: FoundOptions,
  outboundPrice: number | null,
  context: TravellerContext,
): SearchModel & WithWarnings {
  const { traveller, language } = context;
  const { options } = foundOptions;
  const fares = options.flatMap((option) => option.fares);
  // Taken over all fares of all options, so that every recommendation is compared with the same
  // amount. Without options this is Infinity, but then no recommendation is created that could
  // read it.
  const lowestAmount = Math.min(...fares.map(({ amount }) => amount));
  // Only groups that occur in the results are listed, once each and in alphabetical order.
  // createFareGroup is handed to map() directly below, so it also receives the index and the
  // array; mind this when adding a parameter to it.
  const fareGroupIds = [...new Set(fares.map(({ family }) => family.group))].sort();
  const bookedRoutes = listBookedRoutes(context);
  // Calculated once for the list and shared by all recommendations, instead of being worked out
  // again for each option.
  const listContext = { outboundPrice, lowestAmount, buyer: createBuyer(traveller), language, bookedRoutes };
  const recommendations = options.map((option) => createRecommendation(option, listContext));
  // The price is compared with null, so an outbound that costs 0 still leads to the returns. The
  // side that isn't shown is null, not an empty list.
  return {
    fareGroups: fareGroupIds.map(createFareGroup),
    outbounds: outboundPrice === null ? recommendations : null,
    inbounds: outboundPrice === null ? null : recommendations,
    ...createFilterOptions(options.map(({ journey }) => journey)),
    ...createTimeWarnings([foundOptions], language),
  };
}

/**
 * Keeps the keys and translates only the values, so that records can still refer to a text by its
 * key.
 */
const translateTexts = (texts: Record<string, Wording>, language: string): Record<string, string> =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, translate(text, language)]));

export function createCombinedList(
  offers: Offer[],
  foundOptions: FoundOptions[],
  { traveller, language }: TravellerContext,
): ClassicSearchModel & WithWarnings {
  const buyer = createBuyer(traveller);
  // The first bound decides the type of the whole offer. A list can hold both kinds, in which case
  // webfares and standard are both true; without offers, both are false.
  const types = offers.map(({ bounds }) => bounds[0].option.type);
  // Covers all fare families and not only those in the results. If two families share a code, the
  // later one replaces the earlier one in the lookup table.
  const families = Object.values(fareFamilies).flat();
  return {
    recommendations: offers.map((offer) => createOfferRecord(offer, buyer)),
    ...createFilterOptions(offers.flatMap(({ bounds }) => bounds.map(({ option }) => option.journey))),
    webfares: types.includes('WEB_FARE'),
    standard: types.some((type) => type !== 'WEB_FARE'),
    airFranceSubscriber: offers.some(({ bounds }) => bounds[0].fare.program === 'AFS'),
    fareFamilyServices: Object.fromEntries(families.map(({ code, name }) => [code, { code, name }])),
    changeability: { displayTexts: translateTexts(changes, language) },
    refundability: { displayTexts: translateTexts(refunds, language) },
    ...createTimeWarnings(foundOptions, language),
  };
}
