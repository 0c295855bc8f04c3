import type { SearchModel } from '#kormex/records/search/SearchModel';
import { outboundInput } from '../fareChoice';
import { describeBuyer } from '../offers/Buyer';
import { readCriteria } from '../offers/criteria';
import { findOffers } from '../offers/findOffers';
import { type Found, findOptions } from '../offers/findOptions';
import { findPrice } from '../offers/prices';
import { Refusal } from '../Refusal';
import { writeCombinedList, writeSingleView } from '../records/lists';
import { checkSearch, type SiteSearch, searchInput } from '../searchInput';
import { describeDemo, findCell, isOfDemo, matchPlaces, searchReturns } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { findArrival, type Journey } from '../timetable/journeys';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';

function findOutbounds(input: SiteSearch, call: TravellerCall): Found {
  demand(input.pageTicket, 'pageTicket is missing');
  checkSearch(input, call);
  Object.assign(call.booking, {
    search: input,
    outbounds: [],
    inbounds: [],
    outbound: null,
    offers: [],
    moreFares: [],
  });
  const found = findOptions(readCriteria(input).outbound, describeBuyer(call.traveller), 1);
  if (found.options.length === 0) throw new Refusal(11204);
  return found;
}

/** Finds the returns that leave after at least one of the outbounds has arrived. */
function findInbounds(input: SiteSearch, outbounds: Journey[], { traveller }: TravellerCall): Found {
  const arrival = Math.min(...outbounds.map((journey) => findArrival(journey).instant));
  const found = findOptions(readCriteria(input).inbound, describeBuyer(traveller), 101, arrival);
  if (found.options.length === 0) throw new Refusal(11207);
  return found;
}

const searchOutbound = defineAction('search', {
  input: searchInput,
  booking: 'step',
  run(input, call) {
    const found = findOutbounds(input, call);
    call.booking.outbounds = found.options;
    return writeSingleView(found, null, call);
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
    const found = findInbounds(booking.search, [option.journey], call);
    Object.assign(booking, { inbounds: found.options, outbound: price.priceRef });
    return writeSingleView(found, price.priceRef, call);
  },
});

/**
 * Searches for whole trips. The page ticket of the request stays valid, because the application continues to use it.
 */
const classicSearch = defineAction('classicSearch', {
  input: searchInput,
  booking: 'look',
  run(input, call) {
    const outbound = findOutbounds(input, call);
    const journeys = outbound.options.map(({ journey }) => journey);
    const inbound = input.tripType === 'R' ? findInbounds(input, journeys, call) : null;
    const offers = findOffers(outbound.options, inbound?.options ?? null);
    if (offers.length === 0) throw new Refusal(11207);
    call.booking.offers = offers;
    return writeCombinedList(offers, inbound ? [outbound, inbound] : [outbound], call);
  },
});

/** Reduces a result list to the offer in the demo's trip plan, because the demo has no plan for the other offers. */
function offerPlanned(list: 'outbounds' | 'inbounds', found: SearchModel): SearchModel {
  const { recommendation, price } = findCell(found[list], isOfDemo);
  const { prices, baggages, fareFamilyList, segments } = recommendation;
  const position = prices.indexOf(price);
  const ofPrice = <Entry>(entries?: Entry[] | null): Entry[] | undefined => entries?.slice(position, position + 1);
  const carriers = segments.map(({ company }) => company.code);
  return {
    ...found,
    fareGroups: [price.fareGroup],
    [list]: [
      { ...recommendation, prices: [price], baggages: ofPrice(baggages), fareFamilyList: ofPrice(fareFamilyList) },
    ],
    companies: found.companies?.filter(({ code }) => carriers.includes(code)),
    stops: [carriers.length - 1],
  };
}

function findDemoOutbounds(visitor: Visitor): SearchModel {
  visitor.logIn();
  return offerPlanned('outbounds', visitor.ask('search', matchPlaces(visitor, describeDemo())));
}

export const search: Topic = {
  actions: [searchOutbound, searchInbound, classicSearch],
  demo: {
    search: findDemoOutbounds,
    searchOutbound: findDemoOutbounds,
    searchInbound(visitor) {
      visitor.logIn();
      return offerPlanned('inbounds', searchReturns(visitor, describeDemo(), isOfDemo).returns);
    },
  },
};
