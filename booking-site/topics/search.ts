import type { ServerMessage } from '#kormex/records/ServerMessage';
import { changes, fareFamilies, refunds } from '../data/fares';
import { outboundInput } from '../fareChoice';
import { translate, type Wording } from '../language';
import { describeBuyer } from '../offers/Buyer';
import { readCriteria } from '../offers/criteria';
import { findOffers } from '../offers/findOffers';
import { type Found, findOptions } from '../offers/findOptions';
import { findPrice } from '../offers/prices';
import { Refusal } from '../Refusal';
import { writeChoices } from '../records/leg';
import { writeOffer } from '../records/offer';
import { type ListContext, writeFareGroup, writeRecommendation } from '../records/recommendation';
import { checkSearch, type SiteSearch, searchInput } from '../searchInput';
import { describeDemo, matchPlaces, searchReturns } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';

/** The ids of the options are counted from these. */
const firstIds = { outbound: 1, inbound: 101 };

function startSearch(input: SiteSearch, call: TravellerCall): void {
  demand(input.pageTicket, 'pageTicket is missing');
  checkSearch(input, call);
  Object.assign(call.booking, { search: input, outbounds: [], inbounds: [], offers: [], moreFares: [] });
}

function findBound(input: SiteSearch, bound: keyof typeof firstIds, { traveller }: TravellerCall): Found {
  const found = findOptions(readCriteria(input)[bound], describeBuyer(traveller), firstIds[bound]);
  if (found.options.length === 0) throw new Refusal(11204);
  return found;
}

const otherTime: Wording = [
  'There is nothing at the time you asked for. These are the offers of the whole day.',
  "Il n'y a rien à l'heure demandée. Voici les offres de toute la journée.",
];

const writeWarnings = (found: Found[], { language }: TravellerCall): ServerMessage[] =>
  found.some(({ isAtOtherTime }) => isAtOtherTime)
    ? [{ code: '11206', localizedMessage: `${translate(otherTime, language)} (11206)`, type: 'W' }]
    : [];

function writeList(found: Found, context: Pick<ListContext, 'boundNumber' | 'outboundPrice'>, call: TravellerCall) {
  const { options } = found;
  const fares = options.flatMap((option) => option.fares);
  const lowestAmount = Math.min(...fares.map(({ amount }) => amount));
  const groups = [...new Set(fares.map(({ family }) => family.group))].sort();
  const common = { ...context, lowestAmount, buyer: describeBuyer(call.traveller), language: call.language };
  return {
    fareGroups: groups.map(writeFareGroup),
    ...writeChoices(options.map(({ journey }) => journey)),
    recommendations: options.map((option) => writeRecommendation(option, common)),
    warnings: writeWarnings([found], call),
  };
}

const searchOutbound = defineAction('search', {
  input: searchInput,
  booking: 'step',
  run(input, call) {
    startSearch(input, call);
    const found = findBound(input, 'outbound', call);
    call.booking.outbounds = found.options;
    const { recommendations, ...list } = writeList(found, { boundNumber: 0, outboundPrice: null }, call);
    return { ...list, outbounds: recommendations, inbounds: null };
  },
});

const searchInbound = defineAction('searchInbound', {
  input: outboundInput,
  booking: 'step',
  run({ price, recommendation }, call) {
    const { booking } = call;
    demand(booking.search?.tripType === 'R', 'only a round trip has a way back');
    const { option } = findPrice(booking.outbounds, price.priceRef);
    demand(option.id === recommendation.itinerary.id, 'price must be one of the recommendation');
    const found = findBound(booking.search, 'inbound', call);
    booking.inbounds = found.options;
    const context = { boundNumber: 1, outboundPrice: price.priceRef } as const;
    const { recommendations, ...list } = writeList(found, context, call);
    return { ...list, outbounds: null, inbounds: recommendations };
  },
});

const translateAll = (texts: Record<string, Wording>, language: string): Record<string, string> =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, translate(text, language)]));

/** The phone goes on with the ticket that it has sent. */
const classicSearch = defineAction('classicSearch', {
  input: searchInput,
  booking: 'look',
  run(input, call) {
    startSearch(input, call);
    const outbound = findBound(input, 'outbound', call);
    const inbound = input.tripType === 'R' ? findBound(input, 'inbound', call) : null;
    const offers = findOffers(outbound.options, inbound?.options ?? null);
    if (offers.length === 0) throw new Refusal(11204);
    call.booking.offers = offers;
    const buyer = describeBuyer(call.traveller);
    const types = offers.map(({ bounds }) => bounds[0].option.type);
    const families = Object.values(fareFamilies).flat();
    return {
      recommendations: offers.map((offer) => writeOffer(offer, buyer)),
      ...writeChoices(offers.flatMap(({ bounds }) => bounds.map(({ option }) => option.journey))),
      webfares: types.includes('WEB_FARE'),
      standard: types.some((type) => type !== 'WEB_FARE'),
      airFranceSubscriber: offers.some(({ bounds }) => bounds[0].fare.program === 'AFS'),
      fareFamilyServices: Object.fromEntries(families.map(({ code, name }) => [code, { code, name }])),
      changeability: { displayTexts: translateAll(changes, call.language) },
      refundability: { displayTexts: translateAll(refunds, call.language) },
      warnings: writeWarnings(inbound ? [outbound, inbound] : [outbound], call),
    };
  },
});

export const search: Topic = {
  actions: [searchOutbound, searchInbound, classicSearch],
  demo: {
    searchOutbound(visitor) {
      visitor.logIn();
      return visitor.ask('search', matchPlaces(visitor, describeDemo()));
    },
    searchInbound(visitor) {
      visitor.logIn();
      return searchReturns(visitor, describeDemo(), () => true).returns;
    },
  },
};
