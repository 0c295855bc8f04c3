/*
 * Checks the questions that the summary and the fare pages ask about fares: alternative fares,
 * purchase conditions, mini rules, fare family contents and bag prices. Each request goes to the
 * submit mock, and respond feeds a model to the handler of the last request, so one request can be
 * answered several times in a row. The results show up in a callback, in the recorded events, in
 * the data of the wrapper or in the document. The fare family name needs no request, as it is
 * looked up in the stored trip plan.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();

beforeAll(startMainController);
beforeEach(() => {
  vi.clearAllMocks();
  main = createMainController();
  main.controller._submitJsonRequest = submit;
});

/** Responds to the last action with this model. */
const respond = (model: object): void => respondToLastAction(main, submit, model);

const errors = [{ code: '8107', localizedMessage: 'No other fares', type: 'E' }];

test('passes alternative fares or errors to the caller, but shows the errors of the combined list as a message', () => {
  const receive = vi.fn();
  main.wrapper.multipleFares({} as never, receive);
  respond({ errors });
  expect(receive).toHaveBeenLastCalledWith(null, errors);
  // Errors of this request go to the callback alone; an error event here would report them a
  // second time.
  expect(main.events).toEqual([]);
  respond({ multipleFaresReco: [], pageTicket: 'T2' });
  expect(receive).toHaveBeenLastCalledWith(expect.objectContaining({ multipleFaresReco: [] }), []);
  expect(main.wrapper.getPageTicket()).toBe('T2');

  // No new request is sent after this change, so the flag takes effect when the answer is handled.
  // The callback count stays at 2 and the errors become an event instead.
  main.controller.data.isClassicSearchActive = true;
  respond({ errors });
  expect(receive).toHaveBeenCalledTimes(2);
  expect(main.events[0].name).toBe('error.display');
});

const flight = { productType: 'AIR', webfare: false };
const train = { productType: 'RAIL', webfare: false };
const webFare = { productType: 'AIR', webfare: true };

// The bound that decides is the one with productType AIR that isn't a web fare, and its index
// picks the price. For a train and a flight with P1 and P2, the flight has index 1, so P2 is
// requested. With a single usable price, as in P1 and null, that price is taken whatever the
// index. If several flights qualify, the price of the opened bound is used.
test.each([
  [[flight, train], ['P1', 'P2'], 'P1'],
  [[train, flight], ['P1', 'P2'], 'P2'],
  [[train, flight], ['P1'], 'P1'],
  [[train, flight], ['P1', null], 'P1'],
  [[webFare, flight], ['P1', 'P2'], 'P2'],
  [[flight, webFare], ['P1', 'P2'], 'P1'],
  [[flight, flight], ['P1', 'P2'], 'opened'],
  [[train, flight, flight], ['P1', 'P2', 'P3'], 'opened'],
])('for bounds %j with prices %j, requests the conditions of %s', (bounds, pricingSolutionsIds, pricingSolutionId) => {
  main.controller.data.summaryDataModel = { boundItineraryList: bounds, pricingSolutionsIds } as TripPlan;
  // The marker makes the fallback visible: it turns up in the request just when neither the prices
  // nor the bounds settle the choice.
  main.wrapper.setBoundPricingId('opened');
  main.wrapper.getPurChaseConditionsForCodes('PE', 'SU');
  const request = { CATEGORY_1: 'PE', CATEGORY_2: 'SU', pricingSolutionId };
  expect(submit.mock.lastCall?.slice(0, 2)).toMatchObject(['retrievePurcCond', request]);
});

test('notifies the card of a category when its conditions are loading, loaded or unavailable', () => {
  main.wrapper.getPurChaseConditionsForCodes('PE', 'SU');
  const purcCondtions = [{ toCode: 'PE', toName: 'Penalties' }];
  respond({ purcCondtions });
  respond({ purcCondtions: [] });
  respond({ errors });
  // An empty list of conditions counts as a failure just like errors do, which is why this event
  // is expected twice. The events carry the first category, PE, and not SU.
  const failed = { name: 'purchaseCondition.errorDuringLoad', code: 'PE' };
  expect(main.events.filter(({ name }) => name.startsWith('purchase'))).toEqual([
    { name: 'purchaseCondition.conditionLoading', code: 'PE' },
    { name: 'purchaseCondition.conditionLoaded', obj: purcCondtions, code: 'PE' },
    failed,
    failed,
  ]);
});

test('opens the pop-up when the mini rules have been loaded', () => {
  document.body.innerHTML = '<div class="overlay" style="display: none"></div>';
  // The current ticket has to replace the one passed by the caller, so 'old' must not reach the
  // request.
  main.wrapper.setPageTicket('T1');
  main.wrapper.retrieveMiniRules({ pageTicket: 'old', flowContext: 'Standard', solutionId: 'P1' });
  expect(submit.mock.lastCall?.[1]).toEqual({ pageTicket: 'T1', flowContext: 'Standard', solutionId: 'P1' });
  const minirules = [{ locationsInfo: [], fareInformation: [], categories: [] }];
  respond({ minirules });
  // toBe compares identity: the global and the wrapper both hold the very array of the answer, so
  // changing it in one place changes it in the other.
  expect(kormex.condtionId).toBe(minirules);
  expect(main.wrapper.getMinirules()).toBe(minirules);
  expect(document.querySelector('.overlay')?.checkVisibility()).toBe(true);
});

test('groups the services of the selected fare family by category, and lists its flights', () => {
  const segmentInfo = { flightNumber: '12', originCityName: 'Lille' } as never;
  main.wrapper.transformFareFamilyContent({ fareFamilyName: 'FLEX', segmentInfo });
  const bag = { type: 'BG', description: 'One bag', indicator: 'INC' };
  const fareFamilyServiceInfos = [bag, { type: 'XX', description: 'Unknown', indicator: 'INC' }];
  // FLEX comes twice and LIGHT once, yet a single family may remain. In its categories, ML is an
  // empty list because it is known but has no service here, while the unknown type XX gets no
  // entry at all.
  respond({
    fareFamilyServiceContents: ['LIGHT', 'FLEX', 'FLEX'].map((fareFamilyCode) => ({
      fareFamilyCode,
      fareFamilyServiceInfos,
    })),
  });
  const [family, ...others] = main.wrapper.getData().fareFamilyContentsToBeDisplayed ?? [];
  expect(others).toEqual([]);
  expect(family).toMatchObject({ fareFamilyCode: 'FLEX', associatedSegments: [segmentInfo] });
  const { BG, ML, XX } = family.fareFamilyCategorized;
  expect([BG, ML, XX]).toEqual([[bag], [], undefined]);
  expect(main.events.at(-1)?.name).toBe('fareFamilyContentView.display');
});

test('returns the name of the fare family for a flight of the trip plan', () => {
  const family = { FARE_FAMILY_NAME: 'Flex', LIST_SEGMENT_ID: [{ SEGMENT_ID: 2 }, { SEGMENT_ID: 3 }] };
  const fare = { LIST_TRAVELLER_TYPE: [{ LIST_FARE_FAMILY_DESC_SEGMENT: [family] }] };
  // The empty first PNR entry and the fare without travellers come before the match, so the lookup
  // has to pass over missing and empty levels. Flight 1 belongs to no family and gives null; 3 is
  // found as a number and as a string.
  const json = { PNR: [{}, { LIST_FARE_ELEMENT_BREAKDOWN: [{ LIST_TRAVELLER_TYPE: [] }, fare] }] };
  main.controller.data.summaryDataModel = { json };
  const { wrapper } = main;
  expect([1, 3, '3'].map((number) => wrapper.getFareFamilyName(number))).toEqual([null, 'Flex', 'Flex']);
});

test('lists the available bags with their prices for each flight', () => {
  const flight = { mktAirline: 'KL', depLocation: 'Amsterdam', arrLocation: 'Nice' };
  const ServiceList = [
    { ...flight, flightNumber: '1' },
    { ...flight, flightNumber: '2' },
  ];
  main.wrapper.servicesAvailibility({ ServiceList } as never);
  const service = (name: string, categoryCode = 'BAG') => ({ name, categoryCode, serviceKey: name });
  // The meal is dropped for its category. Prices are joined by serviceKey, giving 'EUR 35' for the
  // first bag, and a bag without a price stays in the list with an empty text.
  respond({
    list_service: [service('Extra bag'), service('Meal', 'ML'), service('Golf bag')],
    list_price: [{ serviceKey: 'Extra bag', currencyCode: 'EUR', totalAmount: 35 }],
  });
  const services = [
    { baggageName: 'Extra bag', price: 'EUR 35' },
    { baggageName: 'Golf bag', price: '' },
  ];
  expect(main.wrapper.getData().baggageServicesToBeDisplayed).toEqual([
    { heading: 'KL 1 / Amsterdam > Nice', services },
    { heading: 'KL 2 / Amsterdam > Nice', services },
  ]);
  expect(main.events.map(({ name }) => name)).toEqual(['baggage.loading', 'catalogServicesView.display']);
});
