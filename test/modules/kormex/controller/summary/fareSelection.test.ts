/*
 * Takes fares from the search results to the trip plan through a test screen, and checks the pages
 * opened, the totals and the price list. searchFlights fills the wrapper with results, findPrice
 * picks a price by its policy status, and justification submits the choice. Where a reason is
 * required, justificationSave completes the booking step. Waiting for the site after each action
 * is essential, since the lists, reasons and page ticket used next come from its answer.
 */
import { expect, test } from 'vitest';
import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { MidMarketFare } from '#kormex/records/fares/MidMarketFare';
import type { MultipleFaresModel } from '#kormex/records/fares/MultipleFares';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { BoundList } from '#kormex/records/search/BoundList';
import type { SearchInput, TripType } from '#kormex/records/search/SearchInput';
import { createSearch, formatSearchDate } from '#site/shopping';
import { createTestScreen } from '#test/modules/kormex/screen';

/**
 * Shared by the tests below. Three of them compare the complete list of opened pages, so that list
 * has to start empty for each test.
 */
const screen = createTestScreen();

/** The fields that have the same value in every request for alternative fares. */
const commonFields = { midMarketFare: 'true', nbTravellers: '1', entryPoint: 'FARE', type: 'AIR_TRIP_FARE' } as const;

/** Searches for flights from Amsterdam that depart in 30 days. */
async function searchFlights(to: string, tripType: TripType = 'R'): Promise<void> {
  const place = (code: string) => ({ cityName: code, iata: code, locationCode: code });
  const search: SearchInput = {
    searchType: 'AIR',
    tripType,
    departure: place('AMS'),
    arrival: place(to),
    departureDate: formatSearchDate(30, 8),
    arrivalDate: tripType === 'R' ? formatSearchDate(33, 8) : null,
    timeWindow: '12',
    tripReason: 'CUSTOMER',
    isDirectTrips: false,
  };
  screen.wrapper.setTripType(tripType);
  screen.wrapper.initSearch(search);
  await screen.waitForSite();
}

/** Returns the first price of a list that complies with the travel policy, or the first one that doesn't. */
function findPrice(list: BoundList | null | undefined, inPolicy: boolean): FareSelection {
  for (const recommendation of list?.recommendations ?? []) {
    const price = recommendation.prices.find((candidate) => candidate.inPolicy === inPolicy);
    // The ticket is read at this moment, so the function has to be called after the results have
    // arrived.
    if (price) return { price, recommendation, pageTicket: screen.wrapper.getPageTicket() };
  }
  throw new Error(`The list has no price ${inPolicy ? 'within' : 'outside'} the travel policy`);
}

test('selecting two prices within the travel policy creates the trip plan', async () => {
  await screen.logInAs('AWHITFIELD');
  await searchFlights('JFK');
  const { wrapper } = screen;
  wrapper.searchInbound(findPrice(wrapper.getOutbounds(), true) as never);
  await screen.waitForSite();
  const choice = findPrice(wrapper.getInbounds(), true);
  // The count is taken before submitting; the comparison at the end shows that the row on display
  // keeps its prices although the choice was sent.
  const pricesInRow = choice.recommendation.prices.length;
  wrapper.justification(choice);
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/outbound', 'kormex/inbound', 'kormex/summary']);
  expect([wrapper.getSummaryData()?.totalAmountCurrency, wrapper.getPriceList()?.length]).toEqual(['GBP', 2]);
  expect(choice.recommendation.prices).toHaveLength(pricesInRow);
});

test('a price outside the travel policy requires a reason, and the trip plan can be discarded afterwards', async () => {
  await screen.logInAs('EBRANDT');
  await searchFlights('JFK', 'O');
  const { wrapper } = screen;
  // The search was one-way, so this single price completes the selection and no inbound page is
  // expected.
  wrapper.justification(findPrice(wrapper.getOutbounds(), false));
  await screen.waitForSite();
  const [reason] = wrapper.getJustifications() ?? [];
  wrapper.justificationSave(reason.code, 'The meeting starts at nine');
  await screen.waitForSite();
  // Discarding comes after the summary has opened, and the search page is expected as the last
  // one.
  wrapper.deleteTripPlan(false, true);
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/outbound', 'kormex/justification', 'kormex/summary', 'kormex/search']);
});

test('an alternative fare outside the travel policy also requires a reason', async () => {
  await screen.logInAs('EBRANDT');
  await searchFlights('JFK', 'O');
  const { wrapper } = screen;
  const choice = findPrice(wrapper.getOutbounds(), false);
  // The defaults satisfy the type where a price lacks its references; the request then carries an
  // empty text and 0.
  const { ref = '', priceRef = 0 } = choice.price;
  const pageTicket = wrapper.getPageTicket();
  const elements = { elementRef1: ref, elementRef2: '', elementSrc1: 'QUINTAROLLEX', elementSrc2: '' } as const;
  const prices = { priceRef1: priceRef, priceRef2: '', outBoundlistRef: null, inBoundlistRef: null } as const;
  const origin = { originportletid: 'JourneyDesk', mode: 'DIRECT', fareDrivenProcess: 'OSS_DISPLAY' } as const;
  const trip = {
    tripType: 'O',
    isOneWay: true,
    isSV: 'true',
    isSplitTickets: false,
    travellerTypeCode: 'ADT',
  } as const;
  // Filled by the callback below, so it stays empty until the site has answered. A null model also
  // leaves an empty list.
  let fares: MidMarketFare[] = [];
  wrapper.multipleFares({ ...commonFields, ...elements, ...prices, ...origin, ...trip, pageTicket }, (model) => {
    fares = model?.multipleFaresReco ?? [];
  });
  await screen.waitForSite();
  // The cast hides a possible undefined. If no fare is outside the policy, taking the price apart
  // a few lines below throws.
  const fare = fares.find(({ price }) => !price.inPolicy) as MidMarketFare;
  const { recommendation } = choice;
  const tapped = { recommendation, price: choice.price as AvailabilityPrice, boundNumber: 0, prIndex: 0 } as const;
  // The tapped flight and its fares have to be in place before the alternative is submitted. The
  // empty inbound data belongs to a one-way trip.
  wrapper.fareDetails = { outBoundData: tapped, inBoundData: {}, moreFares: fares };
  const { price, pricingSolutionId } = fare;
  wrapper.justification({ ...choice, price, pricingSolutionId, svmidmarket: true });
  await screen.waitForSite();
  wrapper.justificationSave('TIMES', 'The meeting starts at nine');
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/outbound', 'kormex/justification', 'kormex/summary']);
  // The total must be that of the alternative fare, not of the price that was tapped first.
  expect(wrapper.getSummaryData()?.totalAmount).toBe(price.displayedAmount);
});

test('an offer of the combined list, or one of its alternative fares, creates the trip plan', async () => {
  await screen.logInAs('EBRANDT');
  await searchFlights('FCO');
  const { wrapper } = screen;
  const offer = wrapper.getClassicSearchAvailability()?.find(({ isWebfare }) => !isWebfare);
  if (!offer) throw new Error('The list has no offer from an airline');
  // Renames the two bounds, because the offer and the selection spell their keys differently; the
  // other fields are passed on as they are.
  const { outBound: outbound, inBound: inbound, ...record } = offer;
  const choice = { ...record, outbound, inbound, fromClassicFlow: true, pageTicket: 'T' } as ClassicSelection;
  let response: MultipleFaresModel | null = null;
  const request = {
    ...commonFields,
    pageTicket: wrapper.getPageTicket(),
    tripType: 'R',
    recoId: offer.recommendationId,
  } as const;
  wrapper.multipleFares(request, (model) => (response = model));
  await screen.waitForSite();
  const [fare] = (response as MultipleFaresModel | null)?.multipleFaresReco ?? [];
  // The first round submits the offer itself, the second its first alternative fare. Both entries
  // are created before the loop starts, so a missing fare fails before anything is submitted.
  for (const more of [{}, { midmarket: true, pricingSolutionId: fare.pricingSolutionId, price: fare.price } as const]) {
    wrapper.justification({ ...choice, ...more });
    await screen.waitForSite();
    // Whether a reason is required depends on the fare, so both paths are accepted as long as the
    // summary is the last page.
    if (screen.opened.at(-1) === 'kormex/justification') {
      wrapper.justificationSave('TIMES', 'The meeting starts at nine');
      await screen.waitForSite();
    }
    expect(screen.opened.at(-1)).toBe('kormex/summary');
    // Sent by a separate visitor, not through the wrapper, after each round. At the end the list
    // holds the two bounds of one round, not four entries.
    screen.createVisitor().request('ignoreTripPlan', createSearch('AMS', 'FCO'));
  }
  expect(wrapper.getPriceList()).toHaveLength(2);
});
