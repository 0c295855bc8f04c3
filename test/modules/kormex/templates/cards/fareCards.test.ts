/*
 * Checks the cards with which a traveller selects the price of a flight and then sees the fare
 * details with alternative fares. The helpers build flights, store them in the shared screen,
 * render a card and tap its button, in that order, because the card works from the stored data.
 * Requests end in one shared mock, from which a test reads the last action and its input, and
 * through which it responds when the flow has to go on. Timeouts are faked, because the fare
 * details open only some time after the alternative fares have arrived.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { FareDetails } from '#kormex/records/fares/FareDetails';
import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { AvailabilityPrice } from '#kormex/records/search/AvailabilityPrice';
import type { Recommendation } from '#kormex/records/search/Recommendation';
import type { TripType } from '#kormex/records/search/SearchInput';
import { respondToLastAction } from '#test/modules/kormex/mainController';
import { createTestScreen } from '#test/modules/kormex/screen';
import { createPrice, createRow, createSegment } from '../pages/singleView';

const screen = createTestScreen();
const submit = vi.fn();
/**
 * Gives the name of the latest event that starts with search.load, or undefined before the first
 * one.
 */
const loader = (): string | undefined =>
  screen.events.map(({ name }) => name).findLast((name) => name.startsWith('search.load'));

const allFareFeatures: SiteParameters = {
  SITE_ENABLE_LST_FARES: true,
  SITE_MOB_ENBLE_MIDMKT_SV: true,
  SITE_SUPPORT_OW_LST_FARE: true,
};

beforeEach(() => {
  // Only these two functions are faked, so that dates and promises go on as usual while a test
  // decides when a timeout ends.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // The mock outlives each test, so without this the last call could stem from the test before.
  submit.mockClear();
  screen.controller._submitJsonRequest = submit;
  screen.controller.data.pageTicket = 'T1';
});
afterEach(() => {
  vi.useRealTimers();
});

/** Responds to the last action with this model. */
const respond = (model: object): void => respondToLastAction(screen, submit, model);

/**
 * The amount also serves as the reference of the price: a request below sends 120 as priceRef1 for
 * a flight of 120. The flight goes from LHR to CPH unless the recommendation brings its own
 * segments, and its bound number is 0 even for a return flight.
 */
function createFlight(
  amount: number,
  price: Partial<AvailabilityPrice> = {},
  recommendation: Partial<Recommendation> = {},
): SelectedFlight {
  const row = createRow([], [createSegment('LHR', 'CPH')], recommendation);
  return { boundNumber: 0, recommendation: row, price: createPrice(0, amount, price), prIndex: 0 };
}

/** Stores the selected flights of a trip in the same way as the flight tables. */
function chooseFlights(flights: SelectedFlight[], more: Partial<FareDetails> = {}): void {
  // Needs at least one flight. The first is the outbound one, the second, if given, the inbound
  // one, and the last supplies the input for the next request. Values in more replace the ones
  // before them.
  const [outBoundData, inBoundData = {}] = flights;
  const { price, recommendation } = flights[flights.length - 1];
  const boundInput = { price, recommendation, pageTicket: 'T1' };
  screen.wrapper.fareDetails = { outBoundData, inBoundData, moreFares: [], boundInput, ...more };
  screen.controller.data.tripType = flights.length > 1 ? 'R' : 'O';
}

/** Renders the card for the price of the last flight, and taps the button that selects the price. */
async function selectLastPrice(flights: SelectedFlight[], site: SiteParameters = allFareFeatures): Promise<void> {
  sessionStorage.setObject('siteParameters', site);
  chooseFlights(flights);
  // The number follows from the position, 0 for a one-way trip and 1 for a return flight, since
  // createFlight gives each flight 0.
  const selectedBound = { ...flights[flights.length - 1], boundNumber: flights.length - 1 };
  await screen.showCard('modules.kormex.templates.cards.cards.BoundPopupCard', { selectedBound, close() {} });
  screen.tap('.cardButtons button:last-child');
}

test('selecting the outbound flight of a round trip requests the return flights', async () => {
  const flight = createFlight(120);
  chooseFlights([flight]);
  // Has to follow chooseFlights, which has just set O because there is only one flight so far.
  screen.controller.data.tripType = 'R';
  await screen.showCard('modules.kormex.templates.cards.cards.BoundPopupCard', { selectedBound: flight, close() {} });
  screen.tap('.cardButtons button:last-child');
  const { price, recommendation } = flight;
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['searchInbound', { price, pageTicket: 'T1', recommendation }]);
  expect(screen.wrapper.getBoundInputFaregroup()).toEqual([price.fareGroup]);
});

test('sends nothing while offline, and tells the traveller', async () => {
  vi.spyOn(kormex.appCtrl, 'isOnline').mockReturnValue(false);
  await selectLastPrice([createFlight(120)]);
  expect([submit.mock.calls, screen.wrapper.shouldShowFareDetails]).toEqual([[], undefined]);
  // The empty objects match any message, but there must be exactly two of them.
  expect(screen.events).toMatchObject([{ name: 'error.display', messages: [{}, {}] }]);
});

const single = [createSegment('CPH', 'LHR', 600, 60, { singleFare: true })];

// Each row names the part of the request that its trip decides. A one-way trip leaves the fields
// for the second bound empty, a round trip takes them from the return flight, and a segment marked
// singleFare makes the trip one of split tickets.
test.each<[string, SelectedFlight[], object]>([
  [
    'one way',
    [createFlight(120)],
    { tripType: 'O', elementRef2: '', priceRef2: '', elementSrc2: '', inBoundlistRef: null, isSplitTickets: false },
  ],
  [
    'round trip',
    [createFlight(120), createFlight(99, { listRef: { 120: 7 } })],
    {
      tripType: 'R',
      priceRef1: 120,
      priceRef2: 99,
      inBoundlistRef: { 120: 7 },
      isOneWay: false,
      isSplitTickets: false,
    },
  ],
  ['two tickets', [createFlight(120), createFlight(99, {}, { segments: single })], { isSplitTickets: true }],
])('%s: loads alternative fares before the fare details open', async (_name, flights, request) => {
  await selectLastPrice(flights);
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['multipleFares', expect.objectContaining(request)]);
  respond({ multipleFaresReco: [{}], pageTicket: 'T2' });
  // The answer alone does not end the loading; the fare details open only once the timeout has
  // run.
  expect(loader()).toBe('search.loading');
  vi.advanceTimersByTime(1000);
  expect(screen.wrapper.fareDetails).toMatchObject({ moreFares: [{}], moreFaresTab: true });
  expect([loader(), screen.wrapper.openMySelection]).toEqual(['search.loaded', true]);
});

// One web fare among two flights is enough to rule out alternative fares. As nothing is requested,
// the details open without the clock being moved on.
test.each<[string, SelectedFlight[], SiteParameters]>([
  ['a web fare', [createFlight(1), createFlight(1, {}, { isWebfare: true })], allFareFeatures],
  ['a train', [createFlight(1, {}, { productType: 'RAIL' })], allFareFeatures],
  ['a site with that feature switched off', [createFlight(1)], { ...allFareFeatures, SITE_ENABLE_LST_FARES: false }],
])('%s opens the fare details without alternative fares', async (_name, flights, site) => {
  await selectLastPrice(flights, site);
  expect(submit).not.toHaveBeenCalled();
  expect(screen.wrapper.fareDetails).toMatchObject({ moreFares: [], moreFaresTab: false });
  expect([loader(), screen.wrapper.openMySelection]).toEqual(['search.loaded', true]);
});

test('the card shows the price of a fare, its conditions and the travel pass', async () => {
  // The second value is the name of a text between question marks; the card shows No Refund
  // Information in its place.
  const indicatorList = [
    { code: 'MINI_RULE_CHANGEABILITY', displayValue: 'Free <changes>' },
    { code: 'MINI_RULE_REFUNDABILITY_EMPTY', displayValue: '???tx_no_refund_information???' },
  ];
  const flight = createFlight(660.5, { indicatorList, listSpecialProgram: [{ code: 'TPC' }], inPolicy: false });
  await screen.showCard('modules.kormex.templates.cards.cards.BoundPopupCard', { selectedBound: flight, close() {} });
  expect(screen.read('.chosenPrice > div')).toEqual([
    '661 EUR',
    'Free <changes>',
    'No Refund Information',
    'Travel Pass',
  ]);
});

const oneWay = { oneWayMidmarket: true };

function createFare(
  id: string,
  amount: number,
  boundNames: string,
  more: Partial<MidMarketSegment> = {},
): MidMarketFare {
  // Makes a segment for each word, so 'outbound inbound' gives one fare that covers both bounds.
  // The extra values go into every segment.
  const segments = boundNames.split(' ').map((bound) => ({ bound, flightCode: 'BA', flightNumber: '810', ...more }));
  return {
    pricingSolutionId: id,
    price: { displayedAmount: String(amount), currency: { code: 'EUR' }, inPolicy: true },
    flexibilityInfo: { flexibilityInfoMap: {} },
    segments: segments as MidMarketSegment[],
  };
}

async function showDetails(
  flights: SelectedFlight[],
  moreFares: MidMarketFare[] = [],
  site: SiteParameters = allFareFeatures,
): Promise<void> {
  sessionStorage.setObject('siteParameters', site);
  chooseFlights(flights, { moreFares, moreFaresTab: true });
  screen.wrapper.shouldShowFareDetails = true;
  const data = { outboundIndex: 0, inboundIndex: 0 };
  await screen.showCard('modules.kormex.templates.cards.cards.FareDetailsCard', data);
}

const createCondition = (code: string) => (displayValue: string) => ({ indicatorList: [{ code, displayValue }] });
const changes = createCondition('MINI_RULE_CHANGEABILITY');
const refunds = createCondition('MINI_RULE_REFUNDABILITY');

// The amounts of both bounds are added up: 120.5 and 99.4 make 219.9, shown as 220. Conditions
// count as the same only if code and text agree, which is why None for changes and None for
// refunds stay apart.
test.each<[string, SelectedFlight[], string]>([
  ['same conditions', [createFlight(120.5, changes('Free')), createFlight(99.4, changes('Free'))], '220 EUR Free'],
  ['different conditions', [createFlight(100, changes('Free')), createFlight(100, changes('None'))], '200 EUR'],
  [
    'same text, once about refunds',
    [createFlight(100, changes('None')), createFlight(100, refunds('None'))],
    '200 EUR',
  ],
  ['one way', [createFlight(100, changes('Free'))], '100 EUR Free'],
])('shows the total price, with the conditions if both bounds have the same ones: %s', async (_name, flights, text) => {
  await showDetails(flights);
  expect(screen.read('.boundHeader b')[0]).toBe('LONDON > COPENHAGEN');
  expect(screen.read('.fareSummary .chosenPrice')).toEqual([text]);
  // Shared conditions move to the summary and vanish from the bounds; otherwise each of the two
  // bounds shows its own.
  expect(screen.read('.chosenBound .flexibilityInfoText')).toHaveLength(text.endsWith('Free') ? 0 : 2);
});

test('shows no text in place of a missing city name', async () => {
  const flight = createFlight(100);
  Object.assign(flight.recommendation.itinerary.origin, { cityName: undefined });
  await showDetails([flight]);
  expect(screen.read('.boundHeader b')[0]).toBe('> COPENHAGEN');
});

// A round trip offers only fares that cover both bounds, in either order, which are A and D here;
// a one-way trip keeps all four.
test.each<[TripType, string[]]>([
  ['R', ['A', 'D']],
  ['O', ['A', 'B', 'C', 'D']],
])('for the trip type "%s", offers the fares %j', async (tripType, ids) => {
  const fares = ['outbound inbound', 'outbound', 'inbound', 'inbound outbound'].map((named, index) =>
    createFare('ABCD'[index], 1, named),
  );
  await showDetails(tripType === 'R' ? [createFlight(1), createFlight(1)] : [createFlight(1)], fares);
  expect(screen.wrapper.fareDetails?.moreFares.map(({ pricingSolutionId }) => pricingSolutionId)).toEqual(ids);
});

test.each(['myselectionTabHeader', 'fareDetailsTabHeader'])(
  'the back button closes the fare details on the tab "%s"',
  async (tab) => {
    await showDetails([createFlight(120)], [createFare('M1', 180, 'outbound')]);
    screen.tap(`#${tab}`);
    screen.wrapper.handleBack();
    // Expects false and not undefined, so the popup has to stay in the page and be hidden.
    expect([document.getElementById('popup')?.checkVisibility(), screen.opened]).toEqual([false, []]);
  },
);

test('the selected price can still be used after an alternative fare has failed', async () => {
  const flight = createFlight(120);
  await showDetails([flight], [createFare('M1', 180, 'outbound')]);
  screen.tap('.priceButton');
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual([
    'selectFare',
    expect.objectContaining({ pricingSolutionId: 'M1' }),
  ]);
  respond({ errors: [{ localizedMessage: 'Sold out', code: '1', type: 'E' }] });
  // After the error the traveller goes back to the flight selected first. The request must carry
  // its price of 120, and the failed attempt may not leave its id in the outbound data.
  screen.tap('#mySelectionDetailsTab .cardButtons button:last-child');
  const [action, request] = submit.mock.lastCall as [string, { outbound: object }];
  expect(action).toBe('summary');
  expect(request.outbound).toMatchObject({ price: { displayedAmount: '120' } });
  expect(request.outbound).not.toHaveProperty('pricingSolutionId');
});

test('preselects the cheapest pair of one-way fares, and sends both fares of the final selection', async () => {
  screen.wrapper.oneWayFares = true;
  // O1 and O2 share the lowest price of 60, and the later one is preselected. With I0 at 50 the
  // total is 110, and after the change to I1 at 70 it is 130.
  const fares = [80, 60, 60].map((amount, index) => createFare(`O${index}`, amount, 'outbound', oneWay));
  fares.push(createFare('I0', 50, 'inbound', oneWay), createFare('I1', 70, 'inbound', oneWay));
  await showDetails([createFlight(1), createFlight(1)], fares);
  const readTotal = (): string => screen.read('.morOptionFooterSpan2')[0];
  expect(readTotal()).toBe('110 EUR');
  document.getElementById('I1')?.click();
  expect(readTotal()).toBe('130 EUR');
  screen.tap('.moreOptionFooter [data-tap]');
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual([
    'onewayFares',
    expect.objectContaining({ outboundPriceId: 'O2', inboundPriceId: 'I1', pageTicket: 'T1', isOWFares: true }),
  ]);
});

test('requests the fare families and the bags of the tapped flights', async () => {
  // The return flight leaves from CPH, so the departure in a request tells which bound it is
  // about.
  const home = { segments: [createSegment('CPH', 'LHR', 600)] };
  const flights = [createFlight(100), createFlight(100, {}, home)];
  const fareFamilyServices = [{ name: 'Economy', code: 'ECO' }];
  const economy = { fareGroupId: 0, fareFamilyServiceName: 'Economy', fareFamilyServices };
  for (const flight of flights) flight.fareFamilyServices = economy;
  const site = {
    ...allFareFeatures,
    SITE_MOB_ENABLE_BAG: true,
    SITE_SPEC_SERV_CHARGEABLE: true,
    SITE_CSSR_NEW_OUTPUT: true,
  };
  /** Taps an element, and returns the departures and the fare families in the request. */
  const listRequested = (selector: string): string[] => {
    screen.tap(selector);
    const [, { fareFamilyBeanList, ServiceList }] = submit.mock.lastCall as [string, Record<string, object[]>];
    // Requests for fare families fill the first list and requests for bags the second, each with
    // its own field for the departure. A request for bags has no fare family, and trim removes the
    // space that this leaves behind the departure.
    return (fareFamilyBeanList ?? ServiceList).map((flight) => {
      const { originCityCode, ePoint, fareFamilyCode } = flight as Record<string, string>;
      return [originCityCode ?? ePoint, fareFamilyCode].join(' ').trim();
    });
  };

  await showDetails(flights, [createFare('A', 1, 'outbound inbound', { fareFamily: 'FLEX' })], site);
  expect(listRequested('.chosenBound:last-child .fareFamilyName')).toEqual(['CPH ECO']);
  // One alternative fare covers both bounds here, so a single tap asks for both flights, while the
  // selected flight above asks only for itself.
  expect(listRequested('#moreFaresTab .ecofreedomText')).toEqual(['LHR FLEX', 'CPH FLEX']);

  // With one-way fares each bound has its own slide, and a tap in it must not ask for the flight
  // of the other.
  screen.wrapper.oneWayFares = true;
  const fares = ['outbound', 'inbound'].map((bound) => createFare(bound, 1, bound, { ...oneWay, fareFamily: 'FLEX' }));
  await showDetails(flights, fares, site);
  expect(listRequested('.inBoundSlide .ecofreedomText')).toEqual(['CPH FLEX']);
  expect(listRequested('.inBoundSlide .ancillaryBaggage')).toEqual(['CPH']);
  expect(listRequested('.outboundSlide .ancillaryBaggage')).toEqual(['LHR']);
});
