import type { SearchModel } from '#kormex/records/search/SearchModel';
import { outboundInput } from '../fareInput';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import { readCriteria } from '../offers/criteria';
import { findOffers } from '../offers/findOffers';
import { type FoundOptions, findOptions } from '../offers/findOptions';
import { findPricedBound } from '../offers/prices';
import { Refusal } from '../Refusal';
import { createCombinedList, createSingleView } from '../records/lists';
import type { SiteClient } from '../SiteClient';
import { checkSearch, type SiteSearch, searchInput } from '../searchInput';
import { addMatchingPlaces, createDemoSearch, findListedPrice, isDemoFare, searchReturns } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { getArrival, type Journey } from '../timetable/journeys';

function findOutbounds(input: SiteSearch, call: TravellerContext): FoundOptions {
  assertValid(input.pageTicket, 'pageTicket is missing');
  checkSearch(input, call);
  Object.assign(call.booking, {
    search: input,
    outbounds: [],
    inbounds: [],
    outbound: null,
    offers: [],
    moreFares: [],
  });
  const found = findOptions(readCriteria(input).outbound, createBuyer(call.traveller), 1);
  if (found.options.length === 0) throw new Refusal(11204);
  return found;
}

/** Finds the returns that leave after at least one of the outbounds has arrived. */
function findInbounds(input: SiteSearch, outbounds: Journey[], { traveller }: TravellerContext): FoundOptions {
  const arrival = Math.min(...outbounds.map((journey) => getArrival(journey).instant));
  const found = findOptions(readCriteria(input).inbound, createBuyer(traveller), 101, arrival);
  if (found.options.length === 0) throw new Refusal(11207);
  return found;
}

const searchOutbound = defineAction('search', {
  input: searchInput,
  bookingFlowRole: 'step',
  run(input, call) {
    const found = findOutbounds(input, call);
    call.booking.outbounds = found.options;
    return createSingleView(found, null, call);
  },
});

const searchInbound = defineAction('searchInbound', {
  input: outboundInput,
  bookingFlowRole: 'step',
  run({ price, recommendation }, call) {
    const { booking } = call;
    assertValid(booking.search?.tripType === 'R', 'only a round trip has a way back');
    const { option } = findPricedBound(booking.outbounds, price.priceRef);
    assertValid(option.id === recommendation.itinerary.id, 'price must be one of the recommendation');
    const found = findInbounds(booking.search, [option.journey], call);
    Object.assign(booking, { inbounds: found.options, outbound: price.priceRef });
    return createSingleView(found, price.priceRef, call);
  },
});

/**
 * Searches for whole trips. The page ticket of the request stays valid, because the application continues to use it.
 */
const classicSearch = defineAction('classicSearch', {
  input: searchInput,
  bookingFlowRole: 'look',
  run(input, call) {
    const outbound = findOutbounds(input, call);
    const journeys = outbound.options.map(({ journey }) => journey);
    const inbound = input.tripType === 'R' ? findInbounds(input, journeys, call) : null;
    const offers = findOffers(outbound.options, inbound?.options ?? null);
    if (offers.length === 0) throw new Refusal(11207);
    call.booking.offers = offers;
    return createCombinedList(offers, inbound ? [outbound, inbound] : [outbound], call);
  },
});

/** Reduces a result list to the offer in the demo's trip plan, because the demo has no plan for the other offers. */
function keepOnlyDemoOffer(list: 'outbounds' | 'inbounds', found: SearchModel): SearchModel {
  const { recommendation, price } = findListedPrice(found[list], isDemoFare);
  const { prices, baggages, fareFamilyList, segments } = recommendation;
  const position = prices.indexOf(price);
  const pickPriceEntry = <Entry>(entries?: Entry[] | null): Entry[] | undefined =>
    entries?.slice(position, position + 1);
  const carriers = segments.map(({ company }) => company.code);
  return {
    ...found,
    fareGroups: [price.fareGroup],
    [list]: [
      {
        ...recommendation,
        prices: [price],
        baggages: pickPriceEntry(baggages),
        fareFamilyList: pickPriceEntry(fareFamilyList),
      },
    ],
    companies: found.companies?.filter(({ code }) => carriers.includes(code)),
    stops: [carriers.length - 1],
  };
}

function findDemoOutbounds(client: SiteClient): SearchModel {
  client.logIn();
  return keepOnlyDemoOffer('outbounds', client.request('search', addMatchingPlaces(client, createDemoSearch())));
}

export const search: Topic = {
  actions: [searchOutbound, searchInbound, classicSearch],
  demo: {
    search: findDemoOutbounds,
    searchOutbound: findDemoOutbounds,
    searchInbound(client) {
      client.logIn();
      return keepOnlyDemoOffer('inbounds', searchReturns(client, createDemoSearch(), isDemoFare).returns);
    },
  },
};
