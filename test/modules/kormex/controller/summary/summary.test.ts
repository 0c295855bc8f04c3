/*
 * Checks the requests that turn selected fares into a trip plan, and what the controller keeps
 * from the answers. A choice goes through the wrapper to the submit mock; respond then delivers a
 * plan, a list of reasons or errors. With reasons, the justification page opens and
 * justificationSave repeats the pending request with the reason added; with a plan, the summary
 * opens and prices are stored. Each test starts with a new controller that already has an outbound
 * flight from LIL and the ticket T1, so a single further choice completes a return trip.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { FareSelection } from '#kormex/records/fares/BoundInput';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const loadPage = vi.fn();

beforeAll(startMainController);
beforeEach(() => {
  vi.clearAllMocks();
  // Anything kept in the session storage would otherwise outlive the controller of the previous
  // test.
  sessionStorage.clear();
  main = createMainController();
  main.controller._submitJsonRequest = submit;
  kormex.appCtrl.load = loadPage;
  main.wrapper.setPageTicket('T1');
  // createFareSelection is a constant declared further down. That works because the hook runs
  // after the whole module has been evaluated.
  main.controller.data.selectedOutbound = createFareSelection('LIL');
});

/** Responds to the last action with this model and a new page ticket. */
const respond = (model: object): void => respondToLastAction(main, submit, { pageTicket: 'T2', ...model });
/**
 * Keeps the action name and the request, and leaves out further arguments such as handlers.
 */
const lastRequest = (): unknown => submit.mock.lastCall?.slice(0, 2);

const price = { displayedAmount: '120.5', currency: { code: 'EUR' }, inPolicy: true };

/** Creates the selection of a price in the flight table. Its row has two prices. */
const createFareSelection = (from: string): FareSelection =>
  ({ price, pageTicket: 'T1', recommendation: { itinerary: { from }, prices: [price, price] } }) as never;
/**
 * What a selection should look like in a request. toMatchObject compares the length of arrays, so
 * the empty list demands that the prices of the row have been left out. The second parameter
 * overrides fields of the price.
 */
const sentFare = (from: string, more = {}): object => ({
  price: { ...price, ...more },
  recommendation: { itinerary: { from }, prices: [] },
});

/**
 * The price of the offer is outside the policy while that of its outbound flight is within it.
 * This difference tells later which of the two was sent.
 */
const classicChoice = {
  fromClassicFlow: true,
  recommendationId: 'R7',
  productType: 'AIR',
  airFranceSubscriber: false,
  price: { ...price, inPolicy: false },
  outbound: { duration: 60, price, segments: [] as object[] },
} as ClassicSelection;

const reasons = [{ code: 'A', label: 'Meeting', text: null, empty: false }];
const reason = { code: 'A', text: 'The only flight' };
const failure = { errors: [{ code: '8107', localizedMessage: 'Sold out', type: 'E' }] };

test('creates the trip plan from the two selected prices, and leaves all prices in their rows', () => {
  const { wrapper, controller } = main;
  const choice = createFareSelection('NCE');
  wrapper.justification(choice);
  const plan = { pageTicket: 'T1', justification: null, isRebooking: false };
  const bounds = { outbound: sentFare('LIL'), inbound: sentFare('NCE') };
  expect(lastRequest()).toMatchObject(['summary', { ...plan, ...bounds }]);
  // After errors no page may open, and the row must still have its two prices so that another one
  // can be chosen.
  respond(failure);
  expect(loadPage).not.toHaveBeenCalled();
  expect(choice.recommendation.prices).toHaveLength(2);

  // The second choice is in USD, but the currency code still comes from the outbound price, which
  // is in EUR.
  wrapper.justification({ ...choice, price: { ...price, currency: { code: 'USD' } } } as FareSelection);
  expect(wrapper.getBoundInputCurrencyCode()).toBe('EUR');
  // The json field arrives as text and is expected as a parsed object. With null for the
  // justifications, the summary opens directly.
  respond({ pageTicket: 'T2', justifications: null, json: '{"HOTEL":[]}', listDiscountCards: [{ id: 1 }] });
  expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/summary');
  expect(wrapper.getSummaryData()?.json).toEqual({ HOTEL: [] });
  expect(wrapper.getAirSummaryData()).toBe(wrapper.getSummaryData());
  expect(wrapper.getPageTicket()).toBe('T2');
  expect(wrapper.getPriceList()).toHaveLength(2);
  expect(wrapper.getSubscribersData()).toEqual([{ id: 1 }]);
  // The empty object matches any currency, since this inbound price was chosen in USD and not in
  // EUR.
  expect(controller.data.selectedBoundsDetails).toMatchObject([bounds.outbound, sentFare('NCE', { currency: {} })]);
});

test('clears the old prices and bags for a new plan or a change of a booked trip, but keeps them for an addition', () => {
  const { wrapper } = main;
  // Makes one complete choice of two bounds and reports the number of prices and whether the bags
  // survived. Bags are set again before each choice, so a false means that this choice has cleared
  // them.
  const choose = (isRebooking: boolean, beginsChange = false): unknown[] => {
    kormex.appCtrl.firstClickFromPnr = beginsChange;
    wrapper.setSummaryToPnr(beginsChange);
    wrapper.setBaggagePrice({ bagPrices: [] } as never);
    wrapper.setIsRebooking(isRebooking);
    wrapper.justification(createFareSelection('NCE'));
    respond({ pageTicket: 'T2' });
    return [wrapper.getPriceList()?.length, !!wrapper.getBaggagePrice()];
  };
  // The calls run from left to right on the same wrapper. A new plan gives 2 prices; an addition
  // keeps them and the bags, so 2 + 2 = 4; the start of a change clears both and leaves 2; and so
  // does another new plan.
  expect([choose(false), choose(true), choose(true, true), choose(false)]).toEqual([
    [2, false],
    [4, true],
    [2, false],
    [2, false],
  ]);
});

test('sends a fare again with the reason if the booking site asks for one', () => {
  const { wrapper } = main;
  wrapper.justification(createFareSelection('NCE'));
  respond({ pageTicket: 'T2', justifications: reasons, textMandatory: true });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/justification');
  expect(wrapper.getJustifications()).toMatchObject(reasons);
  // The flag is read from the list of reasons itself, as an extra property of the array, so a
  // plain copy of the list would lose it.
  expect(wrapper.getJustifications()?.textMandatory).toBe(true);
  // As long as the reason is outstanding, neither a plan nor its prices may be stored.
  expect([wrapper.getSummaryData(), wrapper.getPriceList()]).toEqual([undefined, undefined]);

  wrapper.justificationSave(reason.code, reason.text);
  const bounds = { outbound: sentFare('LIL'), inbound: sentFare('NCE') };
  // The repeated request has the same bounds but the ticket T2 from the answer, because T1 has
  // been replaced.
  expect(lastRequest()).toMatchObject(['summary', { ...bounds, justification: reason, pageTicket: 'T2' }]);
  // Reasons that arrive again after one has been given are ignored; otherwise the user would
  // return to the same question.
  respond({ justifications: reasons });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/summary');
});

test('a one-way trip has only one bound, even if an offer of the combined list was selected before', () => {
  const { wrapper, controller } = main;
  controller.data.isClassicSearchActive = true;
  wrapper.justification(classicChoice);
  // The offer from the combined list has left its own selection behind. After the switch to a
  // one-way trip, neither the first request nor its repetition may contain an inbound bound.
  Object.assign(controller.data, { isClassicSearchActive: false, tripType: 'O' });
  wrapper.justification(createFareSelection('CDG'));
  expect(submit.mock.lastCall?.[1]).not.toHaveProperty('inbound');
  respond({ justifications: [] });
  wrapper.justificationSave(reason.code, reason.text);
  expect(lastRequest()).toMatchObject(['summary', { outbound: sentFare('CDG'), justification: reason }]);
  expect(submit.mock.lastCall?.[1]).not.toHaveProperty('inbound');
  respond({});
  expect(wrapper.getPriceList()).toHaveLength(1);
});

test('sends an alternative fare for the same flights, and closes the fare details when it is accepted', () => {
  const close = vi.fn();
  const { wrapper } = main;
  const data = { boundNumber: 0, prIndex: 0 };
  const outBoundData = { ...createFareSelection('LIL'), ...data } as never;
  wrapper.fareDetails = { outBoundData, inBoundData: {}, moreFares: [] };
  const choice = { ...createFareSelection('LIL'), price: { ...price, inPolicy: false }, pricingSolutionId: 'P9' };
  // The callback closes the window and is part of the choice, but it must not end up in the
  // request, which is checked further down.
  wrapper.justification({ ...choice, svmidmarket: true, closeFareDetailsWindow: close });
  const outbound = sentFare('LIL', { inPolicy: false });
  expect(lastRequest()).toMatchObject(['selectFare', { outbound, inbound: {}, pricingSolutionId: 'P9' }]);
  respond(failure);
  expect(close).not.toHaveBeenCalled();
  respond({ justifications: reasons });
  // The fare counts as accepted even though a reason is still needed. The window closes before the
  // next page loads, and the answer to the repeated request doesn't close it again.
  expect(close).toHaveBeenCalledOnce();
  expect(close).toHaveBeenCalledBefore(loadPage);
  wrapper.justificationSave(reason.code, reason.text);
  // The first request was selectFare, but its repetition with the reason is sent as summary and
  // keeps the pricing solution P9.
  const [action, request] = submit.mock.lastCall as [string, { inbound: object }];
  expect([action, request]).toMatchObject(['summary', { pricingSolutionId: 'P9', justification: reason }]);
  expect(request.inbound).not.toHaveProperty('closeFareDetailsWindow');
  respond({});
  expect(close).toHaveBeenCalledOnce();
  expect(loadPage).toHaveBeenLastCalledWith('kormex/summary');
});

test('an alternative fare that is submitted directly adds the flights of its request to the plan', () => {
  const [outbound, inbound] = [sentFare('LIL'), sentFare('NCE')];
  main.wrapper.selectFare({ outbound, inbound, pricingSolutionId: 'P9' } as never);
  respond({});
  // No choice went through justification here, so the bounds of the request itself are what the
  // price list and the selected bounds must contain.
  expect(main.wrapper.getPriceList()).toEqual([outbound, inbound]);
  expect(main.wrapper.getSelectedBoundsDetails()).toEqual([outbound, inbound]);
});

test('an alternative fare of a one-way trip adds only one bound to the plan', () => {
  const outBoundData = { ...createFareSelection('LIL'), boundNumber: 0, prIndex: 0 } as never;
  main.wrapper.fareDetails = { outBoundData, inBoundData: {}, moreFares: [] };
  main.controller.data.tripType = 'O';
  main.wrapper.justification({ ...createFareSelection('LIL'), pricingSolutionId: 'P9', svmidmarket: true });
  respond({ justifications: reasons });
  main.wrapper.justificationSave(reason.code, reason.text);
  expect(lastRequest()).toMatchObject(['summary', { pricingSolutionId: 'P9', justification: reason }]);
  respond({});
  // The array is compared with its length, so an entry for the empty inbound data would fail here.
  expect(main.wrapper.getPriceList()).toMatchObject([sentFare('LIL')]);
});

test('sends two one-way fares as a pair, and repeats the request with the reason if one is required', () => {
  const pair = {
    isOWFares: true,
    outboundPriceId: 'P1',
    inboundPriceId: 'P2',
    outbound: {},
    inbound: {},
  } as OneWayPair;
  main.wrapper.bookflowForonewayFares(pair);
  expect(lastRequest()).toMatchObject(['onewayFares', pair]);
  const tapped = [createFareSelection('LIL'), createFareSelection('NCE')] as never[];
  // The pair is sent once without fare details and once with them. Its price IDs have to be the
  // same in both requests, and the repetition with a reason stays a onewayFares request.
  main.wrapper.fareDetails = { outBoundData: tapped[0], inBoundData: tapped[1], moreFares: [] };
  main.wrapper.bookflowForonewayFares(pair);
  expect(lastRequest()).toMatchObject(['onewayFares', { ...pair, isRebooking: false }]);
  respond({ justifications: reasons });
  main.wrapper.justificationSave(reason.code, reason.text);
  expect(lastRequest()).toMatchObject(['onewayFares', { ...pair, justification: reason }]);
});

test('sends an offer of the combined list with its ID, and an alternative fare with its pricing solution', () => {
  const { wrapper, controller } = main;
  controller.data.isClassicSearchActive = true;
  wrapper.justification(classicChoice);
  const outbound = { duration: 60, price };
  expect(lastRequest()).toMatchObject(['summary', { RECOMMENDATION_ID: 'R7', fromClassicFlow: true, outbound }]);
  // The choice may also be passed as JSON text. For an alternative fare the price of the offer
  // replaces that of the outbound flight, so inPolicy changes from true to false.
  wrapper.justification(JSON.stringify({ ...classicChoice, midmarket: true, pricingSolutionId: 'P9' }));
  const changed = { duration: 60, price: { ...price, inPolicy: false } };
  expect(lastRequest()).toMatchObject(['selectFare', { outbound: changed, pricingSolutionId: 'P9' }]);
  respond({ justifications: reasons });
  wrapper.justificationSave(reason.code, reason.text);
  // Unlike a fare from the flight table, an alternative from the combined list is repeated as
  // selectFare, not as summary.
  expect(lastRequest()).toMatchObject(['selectFare', { pricingSolutionId: 'P9', justification: reason }]);
});

test('selecting a fare while a login is due starts the login and sends no other request', () => {
  const [renew, send] = [vi.fn(), vi.fn()];
  // Removing the mock from the object brings back the inherited method, which is the one that
  // checks the login. The two mocks set next count the logins started and the requests sent.
  Reflect.deleteProperty(main.controller, '_submitJsonRequest');
  Object.assign(main.controller, { sessionExpired: renew, __sendRequest: send }).data.loginState = 'due';
  main.wrapper.justification(createFareSelection('NCE'));
  main.wrapper.justification(classicChoice);
  main.wrapper.skipSummary(createFareSelection('NCE'));
  expect([renew.mock.calls.length, send.mock.calls.length]).toEqual([3, 0]);
});

test('skipJustification creates the plan without asking for a reason', () => {
  main.wrapper.skipJustification(createFareSelection('NCE'));
  // The answer does contain reasons, but they are neither stored nor shown, and the summary opens.
  respond({ pageTicket: 'T3', justifications: reasons });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/summary');
  expect([main.wrapper.getPageTicket(), main.wrapper.getJustifications()]).toEqual(['T3', undefined]);
  main.wrapper.skipJustification(createFareSelection('NCE'));
  respond(failure);
  // A failure clears the plan of the previous choice to null, so old data can't be taken for the
  // new plan.
  expect(main.wrapper.getSummaryData()).toBeNull();
});
