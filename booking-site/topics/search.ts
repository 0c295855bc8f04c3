import * as v from 'valibot';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import { changes, fareFamilies, refunds } from '../data/fares';
import { type CurrencyCode, countries } from '../data/places';
import { type Policy, policies } from '../data/policies';
import { filledText } from '../fields';
import { translate, type Wording } from '../language';
import { type Criteria, readCriteria } from '../offers/criteria';
import { findOptions } from '../offers/findOptions';
import type { Option } from '../offers/Option';
import { findOffers } from '../offers/pairs';
import { Refusal } from '../Refusal';
import { writeClassicRecommendation } from '../records/classicRecommendation';
import { writeChoices } from '../records/leg';
import { findPlace } from '../records/location';
import { findPriceNumber, type ListSettings, writeFareGroup, writeRecommendation } from '../records/recommendation';
import { checkSearch, type SiteSearch, searchInput } from '../searchInput';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';

interface Settings {
  currency: CurrencyCode;
  policy: Policy;
}

const findSettings = ({ traveller }: TravellerCall): Settings => ({
  currency: countries[findPlace(traveller.defaultAirport).country].currency,
  policy: policies[traveller.site],
});

/** Options of the way out have ids from 1, those of the way back from this. */
const firstReturn = 101;

function findBookable(criteria: Criteria, call: TravellerCall, firstId = 1): Option[] {
  const { currency, policy } = findSettings(call);
  const options = findOptions(criteria, currency, policy, firstId);
  if (options.length === 0) throw new Refusal(11204);
  return options;
}

function startSearch(input: SiteSearch, call: TravellerCall): Criteria[] {
  demand(input.pageTicket, 'pageTicket is missing');
  checkSearch(input, call);
  Object.assign(call.booking, { search: input, outbounds: [], inbounds: [], offers: [] });
  return readCriteria(input);
}

function writeList(options: Option[], settings: Omit<ListSettings, keyof Settings | 'language'>, call: TravellerCall) {
  const lowest = Math.min(...options.flatMap(({ fares }) => fares.map(({ amount }) => amount)));
  const groups = new Set(options.flatMap(({ fares }) => fares.map(({ family }) => family.group)));
  const all = { ...settings, ...findSettings(call), language: call.language };
  return {
    fareGroups: [...groups].sort((a, b) => a - b).map(writeFareGroup),
    ...writeChoices(options.map(({ journey }) => journey)),
    recommendations: options.map((option) => writeRecommendation(option, lowest, all)),
  };
}

const searchOutbound = defineAction('search', {
  input: searchInput,
  booking: 'step',
  run(input, call) {
    const [outbound] = startSearch(input, call);
    call.booking.outbounds = findBookable(outbound, call);
    const { recommendations, ...list } = writeList(
      call.booking.outbounds,
      { boundNumber: 0, outboundPrice: null },
      call,
    );
    return { ...list, outbounds: recommendations, inbounds: null };
  },
});

const priceRef = v.object({ priceRef: v.number() });
const rowId = v.object({ itinerary: v.object({ id: v.number() }) });

/** The phone sends the records of the site back with what it has added; what counts is which they are. */
const chosenBound = v.strictObject({
  pageTicket: filledText,
  price: v.custom<AvailabilityPrice>((price) => v.is(priceRef, price)),
  recommendation: v.custom<Recommendation>((row) => v.is(rowId, row)),
});

const searchInbound = defineAction('searchInbound', {
  input: chosenBound,
  booking: 'step',
  run(input, call) {
    const { booking } = call;
    demand(booking.search?.tripType === 'R', 'only a round trip has a way back');
    const { priceRef } = input.price;
    const chosen = booking.outbounds.find(({ id }) => id === input.recommendation.itinerary.id);
    demand(
      chosen?.fares.some((fare) => findPriceNumber(chosen, fare) === priceRef),
      'price must be one that the site has offered',
    );
    const [, inbound] = readCriteria(booking.search);
    booking.inbounds = findBookable(inbound, call, firstReturn);
    const { recommendations, ...list } = writeList(booking.inbounds, { boundNumber: 1, outboundPrice: priceRef }, call);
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
    const [outbound, inbound] = startSearch(input, call);
    const outbounds = findBookable(outbound, call);
    const inbounds = inbound ? findBookable(inbound, call, firstReturn) : null;
    const offers = findOffers(outbounds, inbounds);
    if (offers.length === 0) throw new Refusal(11204);
    call.booking.offers = offers;
    const types = offers.map(({ bounds }) => bounds[0].type);
    const families = Object.values(fareFamilies).flat();
    const { companies, stops } = writeChoices(offers.flatMap(({ bounds }) => bounds.map(({ journey }) => journey)));
    return {
      recommendations: offers.map((offer) => writeClassicRecommendation(offer, findSettings(call))),
      companies,
      stops,
      webfares: types.includes('WEB_FARE'),
      standard: types.some((type) => type !== 'WEB_FARE'),
      airFranceSubscriber: false,
      fareFamilyServices: Object.fromEntries(families.map(({ code, name }) => [code, { code, name }])),
      changeability: { displayTexts: translateAll(changes, call.language) },
      refundability: { displayTexts: translateAll(refunds, call.language) },
    };
  },
});

export const search: Topic = { actions: [searchOutbound, searchInbound, classicSearch] };
