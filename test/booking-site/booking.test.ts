/*
 * These tests check how flights, trains and hotels get into a trip plan, what the plan costs and
 * which requests are refused. Most follow one path: search outbounds, pick a price, search the
 * matching returns, then send both prices to `summary` or to one of the requests for alternative
 * fares. The `pageTicket` has to be handed on from response to request, since an outdated one is
 * rejected. The plan itself is kept in the session of the client, where several tests inspect it.
 * Refused requests collect in `site.invalidRequests`, or come back as `errors` in the response.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Amount } from '#kormex/records/Amount';
import type { MidMarketFare } from '#kormex/records/fares/MidMarketFare';
import type { SingleViewFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { BoundTrip } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { RemainingTripPlan, TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import type { SiteClient } from '#site/SiteClient';
import {
  addMatchingPlaces,
  createPlanRequest,
  createSearch,
  findListedPrice,
  isPriceInPolicy,
  type ListedPrice,
  searchInbounds,
} from '#site/shopping';
import type { Site } from '#site/site';
import { createTestSite, logInTo } from './testSite';

let site: Site;
beforeEach(() => {
  // The clock is set before the site is created, so the site sees this date from the start. As
  // fake timers are not switched on, only the date is mocked and real timers keep running.
  vi.setSystemTime('2027-02-08T12:00:00Z');
  site = createTestSite();
});
// Gives the real date back, which would otherwise stay mocked after the test.
afterEach(() => vi.useRealTimers());

const logIn = (loginName: string): SiteClient => logInTo(site, loginName);

const isOutOfPolicy = ({ price }: ListedPrice): boolean => !price.inPolicy;

/**
 * A plan without a document makes `JSON.parse` throw on the empty text, so the test fails here and
 * not at a later comparison.
 */
const readDocument = ({ json }: RemainingTripPlan): SummaryJson => JSON.parse(json ?? '');
/**
 * Amounts may be texts, so each is converted before it is added. A null counts as 0, but undefined
 * turns the whole sum into NaN, which reveals a price that is absent.
 */
const addUp = (...amounts: (Amount | null | undefined)[]): number =>
  amounts.reduce<number>((sum, text) => sum + Number(text), 0);

test('the price of a trip plan is the sum of the selected outbound and return prices', () => {
  const anna = logIn('AWHITFIELD');
  const { outbound, inboundResponse, pageTicket } = searchInbounds(anna, createSearch('LHR', 'AMS'), isPriceInPolicy);
  const inbound = findListedPrice(inboundResponse.inbounds, isPriceInPolicy);
  const plan = anna.request('summary', createPlanRequest(outbound, inbound, pageTicket));
  const total = addUp(outbound.price.displayedAmount, inbound.price.displayedAmount);
  expect(plan).toMatchObject({ justifications: null, totalAmount: String(total), totalAmountCurrency: 'GBP' });
  // Both directions form a single bound trip with one summed price, although the plan keeps a
  // separate pricing solution for each direction.
  expect(plan.boundTrips).toMatchObject([{ prices: [{ amount: total }], boundItineraryList: [{}, {}] }]);
  expect(plan.pricingSolutionsIds).toHaveLength(2);
  const { TRIP, PNR } = readDocument(plan);
  expect(TRIP?.LIST_FLIGHT_PRICE?.[0]).toMatchObject({ TOTAL_AMOUNT: total, CURRENCY: { CODE: 'GBP' } });
  const families = PNR?.[0].LIST_FARE_ELEMENT_BREAKDOWN?.[0].LIST_TRAVELLER_TYPE?.[0].LIST_FARE_FAMILY_DESC_SEGMENT;
  // Segment ids run on from the outbound to the return flights and start at 1: with one outbound
  // and two return flights, the fare families must refer to 1, 2 and 3, without gaps or repeats.
  const flights = outbound.recommendation.segments.length + inbound.recommendation.segments.length;
  expect(families?.flatMap(({ LIST_SEGMENT_ID: ids }) => ids.map(({ SEGMENT_ID: id }) => id))).toEqual(
    Array.from({ length: flights }, (_, index) => index + 1),
  );
  expect(anna.session.login?.booking.tripPlan?.offers).toHaveLength(2);
});

test('flights outside the travel policy are accepted only with a justification', () => {
  const elena = logIn('EBRANDT');
  // Only the outbound is chosen outside the policy, while the return below is within it, so one
  // such price is enough to require a justification.
  const { outbound, inboundResponse, pageTicket } = searchInbounds(elena, createSearch('AMS', 'JFK'), isOutOfPolicy);
  const request = createPlanRequest(outbound, findListedPrice(inboundResponse.inbounds, isPriceInPolicy), pageTicket);
  const first = elena.request('summary', request);
  expect(first).toMatchObject({ textMandatory: true });
  // The first response already has the total, but nothing is stored until the justification
  // arrives.
  expect(elena.session.login?.booking.tripPlan).toBe(null);
  // The reason code has to come from the offered list. If the site offered none, this
  // destructuring would throw.
  const [{ code }] = first.justifications ?? [];
  const justification = { code, text: 'The only direct flight' };
  // The same selection is sent again with the ticket of the first response and the justification,
  // and must not change the price.
  const second = elena.request('summary', { ...request, pageTicket: first.pageTicket, justification });
  expect(second.totalAmount).toBe(first.totalAmount);
  expect(elena.session.login?.booking.tripPlan).toMatchObject({ justification });

  elena.request('summary', { ...request, pageTicket: second.pageTicket, justification: { code, text: '' } });
  expect(site.invalidRequests.splice(0)).toEqual(['summary: the justification needs a text']);
});

/**
 * Selects the first prices within the travel policy. With `isRebooking`, they are added to the current trip plan, and
 * otherwise to a new one.
 */
function selectFlights(client: SiteClient, search: SearchInput, isRebooking = false): TripPlanResponse {
  // Rebooking takes two steps that belong together: this request before the search, and the
  // `isRebooking` flag in the final summary.
  if (isRebooking) client.request('initTripSummary', {});
  const { outbound, inboundResponse, pageTicket } = searchInbounds(client, search, isPriceInPolicy);
  const prices = createPlanRequest(outbound, findListedPrice(inboundResponse.inbounds, isPriceInPolicy), pageTicket);
  return client.request('summary', { ...prices, isRebooking });
}

/**
 * Levels out the shapes `boundTrips` can have: null gives an empty list, a single trip a list of
 * one, and nested lists are flattened by one level with null entries dropped.
 */
const listTrips = ({ boundTrips }: RemainingTripPlan): BoundTrip[] =>
  [boundTrips ?? []].flat().flatMap((trip) => trip ?? []);
/**
 * The first itinerary stands for the whole trip, as the bounds of one trip are expected to share a
 * product type.
 */
const listTypes = (plan: RemainingTripPlan) => listTrips(plan).map((trip) => trip.boundItineraryList[0].productType);

/**
 * Adds the first price of each trip. A trip without prices makes the sum NaN, so it cannot pass
 * for a free one.
 */
const sumUp = (plan: RemainingTripPlan): number =>
  addUp(...listTrips(plan).map(({ prices }) => prices?.[0].displayedAmount));

test('a train can be added to the flights of a trip plan, other flights replace them, and each can be deleted', () => {
  const anna = logIn('AWHITFIELD');
  const flights = selectFlights(anna, createSearch('LHR', 'CDG'));
  const both = selectFlights(anna, createSearch('FRPNO', 'FRLIL', { searchType: 'RAIL' }), true);
  expect(listTypes(both)).toEqual(['AIR', 'RAIL']);
  expect(listTrips(both)[0].prices).toEqual(listTrips(flights)[0].prices);
  // Two pricing solutions for the flights and two for the train; the set shows that none of the
  // four ids is used twice.
  expect(new Set(both.pricingSolutionsIds).size).toBe(4);
  const changed = selectFlights(anna, createSearch('LHR', 'AMS'), true);
  // The new flights do not take the place of the old ones: these are removed, and the replacement
  // goes to the end of the list.
  expect(listTypes(changed)).toEqual(['RAIL', 'AIR']);
  expect(Number(changed.totalAmount)).toBe(sumUp(changed));

  const train = anna.request('deleteElement', { type: 'AIR', pageTicket: changed.pageTicket });
  // This ticket serves for all the deletions below, because the repeated request returns the same
  // response, ticket included.
  const { pageTicket } = train;
  expect(listTypes(train)).toEqual(['RAIL']);
  expect(Number(train.totalAmount)).toBe(sumUp(train));
  expect(readDocument(train)).toMatchObject({ AIR: [], TRIP: { LIST_FLIGHT_PRICE: [] } });
  // Repeat the request, as if its response had been lost.
  expect(anna.request('deleteElement', { type: 'AIR', pageTicket })).toEqual(train);
  // Only a repetition of the last deletion is tolerated. A different type for flights that are
  // already gone is refused, and the train stays in the plan.
  anna.request('deleteElement', { type: 'WHOLE_AIR', pageTicket });
  expect(site.invalidRequests.splice(0)).toEqual([
    'deleteElement: the element to delete must be part of the trip plan',
  ]);
  // Deleting the last element still returns a complete response with empty lists and a total of
  // '0', while the session drops its plan altogether.
  const nothing = anna.request('deleteElement', { type: 'RAIL', pageTicket });
  expect(nothing).toMatchObject({ boundTrips: [], totalAmount: '0' });
  expect(readDocument(nothing).HOTEL).toEqual([]);
  expect(anna.session.login?.booking.tripPlan).toBe(null);
});

test('deleting an element of a booked trip creates a trip plan with the remaining elements', () => {
  const anna = logIn('AWHITFIELD');
  const open = (recLoc: string) =>
    anna.request('retrieve', { recLoc, lastName: 'Whitfield', firstName: 'Anna', action: 'MODIFY' });
  const trip = open('K7WQ2M');
  // The trip was opened for modification just before, so the deletion works on the booked trip
  // without any search.
  const flights = anna.request('deleteElement', { type: 'HOTEL', itemId: 1 });
  expect(listTrips(flights)[0].boundItineraryList).toMatchObject([
    { segments: [{ tripNumber: '816', departureTerminal: '5', departureDate: expect.stringContaining('10:15:00') }] },
    { segments: [{ tripNumber: '819' }] },
  ]);
  expect(flights.totalAmount).toBe(String(trip.listFlightPrices?.[0].totalAmount));
  // The document keeps the record locator, so the plan still refers to the booking it came from.
  expect(readDocument(flights)).toMatchObject({ REC_LOC: 'K7WQ2M', HOTEL: [] });
  // The deletion affects the plan alone; the booking stored on the site still has its hotel.
  expect(site.trips.find(({ recordLocator }) => recordLocator === 'K7WQ2M')?.hotels).toHaveLength(1);

  const { hotels } = open('M5ZC6J');
  const hotel = anna.request('deleteElement', { type: 'AIR', itemId: '' });
  expect(hotel.boundTrips).toEqual([]);
  const [{ CONFIRMATION_NUMBER, RATES }] = readDocument(hotel).HOTEL ?? [];
  expect(CONFIRMATION_NUMBER).toBe(hotels?.[0].confirmationNumber);
  // The total of a plan with just a hotel comes from the second entry of the rate list, not the
  // first.
  expect(hotel.totalAmount).toBe(String(RATES?.LIST_TOTAL_RATE?.[1].PRICE));
  // Cancelling the booking also discards the plan that was made from it.
  anna.request('pnrGlobalDelete', { pnr: 'M5ZC6J' });
  expect(anna.session.login?.booking.tripPlan).toBe(null);
});

test('a past trip can be neither cancelled nor extended, and a hotel stay lasts until the end of its last day', () => {
  const anna = logIn('AWHITFIELD');
  anna.request('retrieve', { recLoc: 'H4YK8D', lastName: 'Whitfield', firstName: 'Anna', action: 'MODIFY' });
  // The same error code answers both attempts, to extend the trip and to cancel it, and the trip
  // must still be on the site afterwards.
  const refusal = { errors: [{ code: '8108' }] };
  expect(anna.request('initTripSummary', {})).toMatchObject(refusal);
  expect(anna.request('pnrGlobalDelete', { pnr: 'H4YK8D' })).toMatchObject(refusal);
  expect(site.trips.some(({ recordLocator }) => recordLocator === 'H4YK8D')).toBe(true);
  // Moves the start of this trip into the past while its hotel stay is not over yet. Having begun
  // is therefore no reason to refuse the cancellation.
  Object.assign(site.trips.find(({ recordLocator }) => recordLocator === 'B6TG5V') ?? {}, { start: () => -2 });
  expect(anna.request('pnrGlobalDelete', { pnr: 'B6TG5V' })).not.toHaveProperty('errors');
});

/**
 * The fields that fare requests have in common, whether they start from two separately listed
 * prices or from one offer of the combined list.
 */
const fareQuestion = {
  midMarketFare: 'true',
  nbTravellers: '1',
  entryPoint: 'FARE',
  type: 'AIR_TRIP_FARE',
} as const;

/**
 * Builds the request for alternative fares from a listed outbound and a listed return price. The
 * references are copied unchanged, so both prices and the ticket have to come from the same
 * search; the site rejects references that do not fit together.
 */
const createFaresRequest = (
  { price: out }: ListedPrice,
  { price: back }: ListedPrice,
  pageTicket: string | null | undefined,
  isSplitTickets: boolean,
): SingleViewFaresRequest => ({
  ...fareQuestion,
  pageTicket,
  tripType: 'R',
  elementRef1: out.ref,
  elementRef2: back.ref,
  priceRef1: out.priceRef,
  priceRef2: back.priceRef,
  outBoundlistRef: out.listRef,
  inBoundlistRef: back.listRef,
  elementSrc1: 'QUINTAROLLEX',
  elementSrc2: 'QUINTAROLLEX',
  originportletid: 'JourneyDesk',
  mode: 'DIRECT',
  travellerTypeCode: 'ADT',
  fareDrivenProcess: 'OSS_DISPLAY',
  isSV: 'true',
  isOneWay: false,
  isSplitTickets,
});

/**
 * Direction and number in one text, such as 'outbound 816', let a single comparison cover the
 * flights, their order and their direction.
 */
const flightsOf = ({ segments }: MidMarketFare): string[] =>
  segments.map(({ bound, flightNumber }) => `${bound} ${flightNumber}`);

test('an alternative fare is for the selected flights, and the trip plan has its price', () => {
  const anna = logIn('AWHITFIELD');
  const { outbound, inboundResponse, pageTicket } = searchInbounds(anna, createSearch('LHR', 'JFK'), isPriceInPolicy);
  const inbound = findListedPrice(inboundResponse.inbounds, isPriceInPolicy);
  const more = anna.request('multipleFares', createFaresRequest(outbound, inbound, pageTicket, false));
  // Asking for alternative fares issues a new ticket, and the selection below has to use that one.
  expect(more.pageTicket).not.toBe(pageTicket);
  const fares = more.multipleFaresReco ?? [];
  const flights = [
    ...outbound.recommendation.segments.map(({ tripNumber }) => `outbound ${tripNumber}`),
    ...inbound.recommendation.segments.map(({ tripNumber }) => `inbound ${tripNumber}`),
  ];
  for (const fare of fares) expect(flightsOf(fare)).toEqual(flights);
  // A fare within the policy is needed because the selection is sent without a justification. The
  // cast hides a possible undefined, but reading `fare.pricingSolutionId` would then throw, so an
  // empty list cannot pass unnoticed.
  const fare = fares.find(({ price }) => price.inPolicy) as MidMarketFare;
  // The index of each entry becomes its bound number, 0 for the outbound and 1 for the return, so
  // the order of the array matters. The other prices of the recommendation are left out.
  const bounds = [outbound, inbound].map(({ recommendation, price }, boundNumber) => ({
    boundNumber: boundNumber as 0 | 1,
    price,
    recommendation: { ...recommendation, prices: [] },
    prIndex: 0,
  }));
  const plan = anna.request('selectFare', {
    outbound: bounds[0],
    inbound: bounds[1],
    pricingSolutionId: fare.pricingSolutionId,
    pageTicket: more.pageTicket,
    justification: null,
    isRebooking: false,
  });
  // The total is the price of the alternative fare for the round trip, not the sum of the two
  // prices selected before.
  expect(plan.totalAmount).toBe(fare.price.displayedAmount);
});

test('direct outbound and return flights can be selected as two separate tickets', () => {
  const elena = logIn('EBRANDT');
  const search = createSearch('AMS', 'JFK', { isDirectTrips: true });
  const { outbound, inboundResponse, pageTicket } = searchInbounds(elena, search, isPriceInPolicy);
  const inbound = findListedPrice(inboundResponse.inbounds, isPriceInPolicy);
  // Separate tickets depend on flights that can be sold with a fare of their own, so this is
  // checked before they are requested.
  expect(outbound.recommendation.segments[0].singleFare).toBe(true);
  const more = elena.request('multipleFares', createFaresRequest(outbound, inbound, pageTicket, true));
  const fares = more.multipleFaresReco ?? [];
  expect(fares.every(({ segments: [{ oneWayMidmarket }] }) => oneWayMidmarket)).toBe(true);
  // Each one-way fare covers one direction, so its first segment tells which. The first fare
  // within the policy is taken for both, as no justification is sent.
  const [out, back] = ['outbound', 'inbound'].map((bound) =>
    fares.find(({ price, segments }) => price.inPolicy && segments[0].bound === bound),
  ) as MidMarketFare[];
  const plan = elena.request('onewayFares', {
    isRebooking: false,
    justification: null,
    outboundPriceId: out.pricingSolutionId,
    inboundPriceId: back.pricingSolutionId,
    outbound: out,
    inbound: back,
    isOWFares: true,
    pageTicket: more.pageTicket,
  });
  // Unlike a round-trip fare, two tickets add up to the total. The plan puts the ticket in front
  // of each pricing solution id, outbound first.
  expect(plan).toMatchObject({
    totalAmount: String(addUp(out.price.displayedAmount, back.price.displayedAmount)),
    pricingSolutionsIds: [out, back].map(({ pricingSolutionId }) => `${more.pageTicket}-${pricingSolutionId}`),
  });
});

test('in the combined list, an offer and its alternative fares cost the same as in the trip plan', () => {
  const elena = logIn('EBRANDT');
  const search = addMatchingPlaces(elena, createSearch('AMS', 'LHR'));
  const { recommendations } = elena.request('classicSearch', search);
  // Web fares are skipped, and an offer within the policy needs no justification.
  const offer = recommendations?.find(({ inPolicy, isWebfare }) => inPolicy && !isWebfare);
  if (!offer) throw new Error('The list has no offer within the travel policy');
  const { recommendationId, outBound, inBound, productType, airFranceSubscriber } = offer;
  // Shared by `summary` and `selectFare`, so the two selections differ just in the ticket and the
  // pricing solution.
  const choice = {
    fromClassicFlow: true,
    RECOMMENDATION_ID: recommendationId,
    productType,
    outbound: outBound,
    inbound: inBound ?? undefined,
    isAirFranceSubscriber: airFranceSubscriber,
    afAccountId: null,
    justification: null,
    isRebooking: false,
  } as const;
  const question = { ...fareQuestion, pageTicket: search.pageTicket, tripType: 'R', recoId: recommendationId } as const;
  const { multipleFaresReco, pageTicket } = elena.request('multipleFares', question);
  const fares = multipleFaresReco ?? [];
  // The alternatives must not repeat the price of the offer itself, otherwise the two totals below
  // could be equal by accident.
  expect(fares.map(({ price }) => price.displayedAmount)).not.toContain(offer.price.displayedAmount);
  const plan = elena.request('summary', { ...choice, pageTicket });
  expect(plan).toMatchObject({ totalAmount: offer.price.displayedAmount, justifications: null });
  // Discards the plan with the original offer, so that the alternative fare is chosen afresh and
  // not on top of it.
  elena.request('ignoreTripPlan', search);
  const [{ pricingSolutionId, price }] = fares;
  const other = elena.request('selectFare', { ...choice, pageTicket: plan.pageTicket, pricingSolutionId });
  expect(other.totalAmount).toBe(price.displayedAmount);
});

test('prices that were not offered together are rejected', () => {
  const anna = logIn('AWHITFIELD');
  const { outbound, inboundResponse, pageTicket } = searchInbounds(anna, createSearch('LHR', 'AMS'), isPriceInPolicy);
  const inbound = findListedPrice(inboundResponse.inbounds, isPriceInPolicy);
  const recommendation = { ...outbound.recommendation, prices: [] };
  // Everything but the price reference is taken from a real offer, so the rejection can be traced
  // to that one field.
  const unknown = { pageTicket, recommendation, price: { ...outbound.price, priceRef: 7 } };
  anna.request('searchInbound', unknown);
  // A return price is passed as the outbound. It carries a list reference, which an outbound price
  // must not have.
  anna.request(
    'multipleFares',
    createFaresRequest(findListedPrice(inboundResponse.inbounds, isPriceInPolicy), inbound, pageTicket, false),
  );
  anna.request('multipleFares', {
    ...createFaresRequest(outbound, inbound, pageTicket, false),
    inBoundlistRef: { 7: 1 },
  });
  // With the flag set to false this selection would be valid. The test with two tickets sets the
  // same flag for another login and gets fares.
  anna.request('multipleFares', createFaresRequest(outbound, inbound, pageTicket, true));
  const request = createPlanRequest(outbound, inbound, pageTicket);
  // The listed price is passed as it is, not in the form `createPlanRequest` gives it, and fails
  // on its recommendation.
  anna.request('summary', { ...request, inbound: { ...inbound, pageTicket } });
  anna.request('summary', { ...request, inbound: null });
  anna.request('summary', { ...request, pageTicket: 'old' });
  // The messages appear in the order of the requests. Refusals do not use up the ticket: it serves
  // several requests in a row, and only 'old' is called stale.
  expect(site.invalidRequests.splice(0)).toEqual([
    'searchInbound: the price must be one of the offered prices',
    expect.stringContaining('multipleFares: outBoundlistRef must be null'),
    'multipleFares: inBoundlistRef must refer to the return price',
    'multipleFares: the site sells no split tickets',
    'summary: inbound.recommendation is invalid',
    'summary: inbound must be set for a round trip, and only then',
    'summary: pageTicket is stale',
  ]);
});

test('the site describes the fare families and the additional services of a flight', () => {
  const anna = logIn('AWHITFIELD');
  const { outbounds, pageTicket } = anna.request('search', addMatchingPlaces(anna, createSearch('LHR', 'CPH')));
  const [row] = outbounds ?? [];
  const [{ origin, destination, company, tripNumber }] = row.segments;
  const bean = {
    originCityCode: origin.cityCode,
    originCityName: origin.cityName,
    originLocationName: origin.locationName,
    destinationCityCode: destination.cityCode,
    destinationCityName: destination.cityName,
    destinationLocationName: destination.locationName,
    airlineName: company.name,
    airlineCode: company.code,
    flightNumber: tripNumber,
  };
  // Takes the first service of each fare family of the first flight. A missing family becomes
  // undefined and keeps its position, so the answers can be compared by index.
  const families = row.fareFamilyList?.map((families) => families?.fareFamilyServices?.[0]) ?? [];
  const requestedFamilies = families.map((family) => ({
    ...bean,
    fareFamilyCode: family?.code,
    fareFamilyName: family?.name,
  }));
  const { fareFamilyServiceContents } = anna.request('fareFamilyDescription', {
    fareFamilyBeanList: requestedFamilies,
  });
  // The descriptions have to come back in the order in which the families were requested.
  expect(fareFamilyServiceContents?.map(({ fareFamilyCode }) => fareFamilyCode)).toEqual(
    families.map((family) => family?.code),
  );

  const flight = {
    mktAirline: company.code,
    productType: 'AIR',
    bPoint: destination.locationCode,
    ePoint: origin.locationCode,
    flightNumber: tripNumber,
    depLocation: origin.cityName,
    arrLocation: destination.cityName,
    pageTicket,
    tripReason: null,
  } as const;
  const { list_service, list_price } = anna.request('servicesAvailiability', { ServiceList: [flight] });
  // Services and prices are parallel lists, with the same key at the same index.
  expect(list_price?.map(({ serviceKey }) => serviceKey)).toEqual(list_service?.map(({ serviceKey }) => serviceKey));
  const back = anna.request('servicesAvailiability', { ServiceList: [{ ...flight, boundIndex: 1 }] });
  // The first service costs 30 without a bound index and 36 for bound index 1, so the price
  // depends on the direction. These amounts are numbers, unlike the texts in the totals of a trip
  // plan.
  expect([list_price, back.list_price].map((prices) => prices?.[0].totalAmount)).toEqual([30, 36]);
});
