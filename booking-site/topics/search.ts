/*
 * Searches for flights, either in two steps or as whole trips. In the first way, the outbound
 * search keeps its options in the booking, and the inbound search uses the chosen price to look up
 * the outbound there and finds returns after its arrival. In the second way, one request finds
 * both directions and combines them into offers. A new outbound or whole-trip search resets the
 * earlier results. The demo functions cut the response down to a single offer.
 */
import type { SearchModel } from '#kormex/records/search/SearchModel';
import { outboundInput } from '../fareInput';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import { readSearchCriteria } from '../offers/criteria';
import { type FoundOptions, findJourneyOptions } from '../offers/findJourneyOptions';
import { findOffers } from '../offers/findOffers';
import { findPricedBound } from '../offers/prices';
import { Refusal } from '../Refusal';
import { createCombinedList, createSingleView } from '../records/lists';
import type { SiteClient } from '../SiteClient';
import { checkSearch, type SiteSearch, searchInput } from '../searchInput';
import { addMatchingPlaces, createDemoSearch, findListedPrice, isDemoFare, searchInbounds } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { getArrival, type Journey } from '../timetable/journeys';

function findOutbounds(input: SiteSearch, context: TravellerContext): FoundOptions {
  // Both checks come before the booking is changed, so an invalid request leaves the results of
  // the previous search intact.
  assertValid(input.pageTicket, 'pageTicket is missing');
  checkSearch(input, context);
  // Discards what depends on the previous search, so that old prices can't be combined with the
  // new one. This also holds if the search then finds nothing and is refused. The stored input is
  // needed later by searchInbound.
  Object.assign(context.booking, {
    search: input,
    outbounds: [],
    inbounds: [],
    outbound: null,
    offers: [],
    moreFares: [],
  });
  const foundOptions = findJourneyOptions(readSearchCriteria(input).outbound, createBuyer(context.traveller), 1);
  if (foundOptions.options.length === 0) throw new Refusal(11204);
  return foundOptions;
}

/** Finds the returns that leave after at least one of the outbounds has arrived. */
function findInbounds(input: SiteSearch, outbounds: Journey[], { traveller }: TravellerContext): FoundOptions {
  // Takes the earliest arrival, so that no return is lost that fits at least one outbound. With
  // arrivals at 10:00 and 14:00, the search starts from 10:00, and a return at 12:00 fits only the
  // first. The list of outbounds must not be empty, because the minimum would then be Infinity.
  const arrival = Math.min(...outbounds.map((journey) => getArrival(journey).instant));
  const foundOptions = findJourneyOptions(readSearchCriteria(input).inbound, createBuyer(traveller), 101, arrival);
  if (foundOptions.options.length === 0) throw new Refusal(11207);
  return foundOptions;
}

const searchOutbound = defineAction('search', {
  input: searchInput,
  bookingFlowRole: 'step',
  run(input, context) {
    const foundOptions = findOutbounds(input, context);
    // Stored only now, because findOutbounds has emptied the list. The inbound search looks up the
    // chosen price in it.
    context.booking.outbounds = foundOptions.options;
    return createSingleView(foundOptions, null, context);
  },
});

const searchInbound = defineAction('searchInbound', {
  input: outboundInput,
  bookingFlowRole: 'step',
  run({ price, recommendation }, context) {
    const { booking } = context;
    // Also fails if there has been no search yet, because the trip type is then undefined.
    assertValid(booking.search?.tripType === 'R', 'only a round trip has a return');
    const { option } = findPricedBound(booking.outbounds, price.priceRef);
    // The price reference alone determines the outbound. This check makes sure that the
    // recommendation in the request is the one to which the price belongs.
    assertValid(option.id === recommendation.itinerary.id, 'price must be one of the prices of the recommendation');
    const foundOptions = findInbounds(booking.search, [option.journey], context);
    // Stored after the search for returns has succeeded. If it is refused, the booking keeps its
    // previous choice and returns.
    Object.assign(booking, { inbounds: foundOptions.options, outbound: price.priceRef });
    return createSingleView(foundOptions, price.priceRef, context);
  },
});

/**
 * Searches for whole trips. The page ticket of the request stays valid, because the application continues to use it.
 */
const classicSearch = defineAction('classicSearch', {
  input: searchInput,
  bookingFlowRole: 'look',
  run(input, context) {
    const outbound = findOutbounds(input, context);
    const journeys = outbound.options.map(({ journey }) => journey);
    // Null stands for a one-way trip. A round trip without returns doesn't get this far, because
    // findInbounds refuses it.
    const inbound = input.tripType === 'R' ? findInbounds(input, journeys, context) : null;
    const offers = findOffers(outbound.options, inbound?.options ?? null);
    // Both directions can have options and still give no offer together, so the combined result
    // needs its own check.
    if (offers.length === 0) throw new Refusal(11207);
    context.booking.offers = offers;
    return createCombinedList(offers, inbound ? [outbound, inbound] : [outbound], context);
  },
});

/** Reduces a result list to the offer in the demo's trip plan, because the demo has no plan for the other offers. */
function keepOnlyDemoOffer(list: 'outbounds' | 'inbounds', searchResponse: SearchModel): SearchModel {
  const { recommendation, price } = findListedPrice(searchResponse[list], isDemoFare);
  const { prices, baggages, fareFamilyList, segments } = recommendation;
  // The baggage and fare family lists run parallel to the prices, so the price's position selects
  // the matching entry in each. A price at position 2 takes the slice from 2 to 3. The position is
  // found by object identity, so the price must be the very object from this list.
  const position = prices.indexOf(price);
  const pickPriceEntry = <Entry>(entries?: Entry[] | null): Entry[] | undefined =>
    entries?.slice(position, position + 1);
  // The reduced response may name only the airlines of the remaining segments. Their number also
  // gives the stops: three segments mean two stops.
  const companyCodes = segments.map(({ company }) => company.code);
  return {
    ...searchResponse,
    fareGroups: [price.fareGroup],
    [list]: [
      {
        ...recommendation,
        prices: [price],
        baggages: pickPriceEntry(baggages),
        fareFamilyList: pickPriceEntry(fareFamilyList),
      },
    ],
    companies: searchResponse.companies?.filter(({ code }) => companyCodes.includes(code)),
    stops: [companyCodes.length - 1],
  };
}

/**
 * The places are added to the search before it is sent, which needs a logged-in client.
 */
function findDemoOutbounds(client: SiteClient): SearchModel {
  client.logIn();
  return keepOnlyDemoOffer('outbounds', client.request('search', addMatchingPlaces(client, createDemoSearch())));
}

export const search: Topic = {
  actions: [searchOutbound, searchInbound, classicSearch],
  demo: {
    search: findDemoOutbounds,
    searchOutbound: findDemoOutbounds,
    // Uses the same fare filter for the search and for the reduction, so that both pick the demo
    // fare.
    searchInbound(client) {
      client.logIn();
      return keepOnlyDemoOffer('inbounds', searchInbounds(client, createDemoSearch(), isDemoFare).inboundResponse);
    },
  },
};
