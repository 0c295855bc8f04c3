import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { ClassicSearchModel } from '#kormex/records/search/ClassicSearchModel';
import type { SearchModel } from '#kormex/records/search/SearchModel';
import { changes, fareFamilies, refunds } from '../data/fares';
import { translate, type Wording } from '../language';
import { describeBuyer } from '../offers/Buyer';
import type { Found } from '../offers/findOptions';
import type { Offer } from '../offers/Option';
import type { TravellerCall } from '../Topic';
import { writeChoices } from './leg';
import { writeOffer } from './offer';
import { nameWay, writeFareGroup, writeRecommendation } from './recommendation';
import { splitPlace } from './ride';

const otherTime: Wording = [
  'There is nothing at the time you asked for. These are the offers of the whole day.',
  "Il n'y a rien à l'heure demandée. Voici les offres de toute la journée.",
];

interface Warned {
  warnings: ServerMessage[];
}

const warnOfTime = (found: Found[], language: string): Warned => ({
  warnings: found.some(({ isAtOtherTime }) => isAtOtherTime)
    ? [{ code: '11206', localizedMessage: `${translate(otherTime, language)} (11206)`, type: 'W' }]
    : [],
});

/** Returns the airline and the route of each bound that the traveller has booked by air, such as "BA LHR NCE". */
const listBookedWays = ({ site, traveller }: TravellerCall): string[] =>
  site.trips
    .filter((trip) => trip.traveller === traveller.loginName)
    .flatMap(({ air }) => air?.bounds ?? [])
    .map((flights) => {
      const [from, to] = [flights[0].from, flights[flights.length - 1].to].map((place) => splitPlace(place).code);
      return nameWay(flights[0].flight.split(' ')[0], from, to);
    });

/**
 * Creates the single view, the result list that shows one bound at a time. It shows returns if the price of an outbound
 * is given, and outbounds otherwise.
 */
export function writeSingleView(found: Found, outboundPrice: number | null, call: TravellerCall): SearchModel & Warned {
  const { traveller, language } = call;
  const { options } = found;
  const fares = options.flatMap((option) => option.fares);
  const lowestAmount = Math.min(...fares.map(({ amount }) => amount));
  const groups = [...new Set(fares.map(({ family }) => family.group))].sort();
  const bookedWays = listBookedWays(call);
  const context = { outboundPrice, lowestAmount, buyer: describeBuyer(traveller), language, bookedWays };
  const rows = options.map((option) => writeRecommendation(option, context));
  return {
    fareGroups: groups.map(writeFareGroup),
    outbounds: outboundPrice === null ? rows : null,
    inbounds: outboundPrice === null ? null : rows,
    ...writeChoices(options.map(({ journey }) => journey)),
    ...warnOfTime([found], language),
  };
}

const translateAll = (texts: Record<string, Wording>, language: string): Record<string, string> =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, translate(text, language)]));

export function writeCombinedList(
  offers: Offer[],
  found: Found[],
  { traveller, language }: TravellerCall,
): ClassicSearchModel & Warned {
  const buyer = describeBuyer(traveller);
  const types = offers.map(({ bounds }) => bounds[0].option.type);
  const families = Object.values(fareFamilies).flat();
  return {
    recommendations: offers.map((offer) => writeOffer(offer, buyer)),
    ...writeChoices(offers.flatMap(({ bounds }) => bounds.map(({ option }) => option.journey))),
    webfares: types.includes('WEB_FARE'),
    standard: types.some((type) => type !== 'WEB_FARE'),
    airFranceSubscriber: offers.some(({ bounds }) => bounds[0].fare.program === 'AFS'),
    fareFamilyServices: Object.fromEntries(families.map(({ code, name }) => [code, { code, name }])),
    changeability: { displayTexts: translateAll(changes, language) },
    refundability: { displayTexts: translateAll(refunds, language) },
    ...warnOfTime(found, language),
  };
}
