/*
 * Tests how a trip plan is discarded, reopened for a further search, changed and read. Apart from
 * the `readPlan` cases, which call that function directly, a test fills the session data if
 * needed, calls the wrapper, and answers the request caught by `submit` through `respond`. It then
 * checks the page passed to `loadPage`, the data left in the session and sometimes the last event.
 * Both mocks are shared by the tests, so the setup clears their calls and builds a new controller
 * before each one.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { SessionData } from '#kormex/controller/SessionData';
import { readPlan } from '#kormex/controller/summary/readPlan';
import type { RemainingTripPlan } from '#kormex/records/tripPlan/TripPlan';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const loadPage = vi.fn();

beforeAll(startMainController);
beforeEach(() => {
  // The tests count calls, for example with `toHaveBeenCalledExactlyOnceWith`, so calls left over
  // from an earlier test would make them fail.
  vi.clearAllMocks();
  main = createMainController();
  // Requests end in this mock, so nothing is answered until a test calls `respond`. That makes it
  // possible to check the state between a request and its response.
  main.controller._submitJsonRequest = submit;
  main.controller.bookingCtrl = { clearBackupData: vi.fn(), setTimeout: vi.fn() } as never;
  kormex.appCtrl.load = loadPage;
});

/** Responds to the last action with this model. */
const respond = (model: object): void => respondToLastAction(main, submit, model);

const storedSearch = { departureDate: '2027/01/31 08:00:00' } as never;

// The date of the stored search is sent unless the deletion is forced. A forced deletion, or a
// hotel session without a stored search, sends the fixed date instead. In the last row `undefined`
// also covers the case that `submit` was not called at all, and the search page must then open
// without a response.
test.each<[SessionData, boolean, string | undefined]>([
  [{ searchInput: storedSearch }, false, '2027/01/31 08:00:00'],
  [{ searchInput: storedSearch }, true, '2014/10/14 20:53:42'],
  [{ searchType: 'HOTEL' }, false, '2014/10/14 20:53:42'],
  [{ searchType: 'AIR' }, false, undefined],
])('discards the trip plan of the session %j (forced: %s)', (data, isForced, departureDate) => {
  Object.assign(main.controller.data, { priceList: [], pageTicket: 'T1', isRebooking: true, ...data });
  main.wrapper.deleteTripPlan(isForced, true);
  expect(submit.mock.lastCall?.[1].departureDate).toBe(departureDate);
  if (departureDate) {
    expect(loadPage).not.toHaveBeenCalled();
    // Even an error as the response must end in a discarded plan: the ticket, the rebooking mark
    // and the price list are reset and the search opens.
    respond({ errors: [{ code: '8107', localizedMessage: 'No plan', type: 'E' }] });
    expect([main.wrapper.getPageTicket(), main.wrapper.getIsRebooking()]).toEqual([null, false]);
  }
  expect(main.wrapper.getPriceList()).toBeNull();
  expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/search');
});

test('a search that adds to the plan opens only after a new page ticket has arrived', () => {
  main.wrapper.initTripSummary();
  // An error stops the sequence here: no second request follows, which is why the count is still
  // one. The summary is then initialised again to run the sequence to its end.
  respond({ errors: [{ code: '1', localizedMessage: 'Out of order', type: 'E' }] });
  expect(submit).toHaveBeenCalledOnce();
  main.wrapper.initTripSummary();
  respond({});
  // The first response only triggers the request for the trip list. The search has to wait for
  // that second response, because it brings the new ticket T2.
  expect(submit.mock.lastCall?.slice(0, 2)).toEqual(['getPnrsList', { category: 'PLANNED', isCached: true }]);
  expect(loadPage).not.toHaveBeenCalled();
  respond({ pageTicket: 'T2', pnrsList: [{}] });
  // The response also holds a list with one empty entry, but only its ticket is taken over; the
  // trip list of the session stays unset.
  expect([main.wrapper.getPageTicket(), main.wrapper.getPnrsList()]).toEqual(['T2', undefined]);
  expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/search');
});

test.each<[string, () => void, string]>([
  ['fare selected', () => main.wrapper.selectFare({} as never), 'kormex/summary'],
  ['bags added', () => main.wrapper.addTripPlan({ BaggageList: [], segmentsLength: 0 }), 'kormex/summary'],
  ['last element deleted', () => main.wrapper.deleteElement({ type: 'AIR', itemId: '' }), 'kormex/search'],
])('the next page shows the messages that arrive with the plan (%s)', (_choice, choose, page) => {
  // Simulates the message container of a page, which marks its messages as open.
  const show = (event: { name: string }): void => {
    if (event.name.endsWith('.display')) Object.assign(main.wrapper.getData(), event, { errorDialogOpen: true });
  };
  main.wrapper.registerListener({ fn: show, scope: main });
  choose();
  const errors = [{ code: '2222', localizedMessage: 'Waitlisted', type: 'E' }];
  const warnings = [{ code: '1', localizedMessage: 'The rate has doubled', type: 'W' }];
  // Both kinds arrive in one response but end up in different places: the simulated container
  // holds the warnings, while the application controller keeps the errors as previous warnings.
  respond({ errors, warnings });
  expect(loadPage).toHaveBeenCalledExactlyOnceWith(page);
  expect(main.wrapper.getData()).toMatchObject({ errorDialogOpen: true, messages: warnings });
  expect(kormex.appCtrl.getPreviousWarnings()).toEqual(errors);
});

// An id belongs either to a bound or to a trip, and two ids can fit both readings. In the first
// two rows the trips are the same: ids 1 and 2 match the two bounds of the remaining trip and both
// stay, whereas a null id in the place of the null trip shows one id per trip, so only 1 stays. In
// the third row the second trip is missing, and id 2 goes with it.
test.each([
  ['each bound', [null, { boundItineraryList: [{}, {}] }], ['1', '2'], ['1', '2']],
  ['each trip', [null, { boundItineraryList: [{}, {}] }], [null, '1'], ['1']],
  ['each trip', [{ boundItineraryList: [{}] }, null], ['1', '2'], ['1']],
])('keeps the prices of %s with their flights when a trip is missing from %j', (_kind, boundTrips, ids, left) => {
  expect(readPlan({ boundTrips, pricingSolutionsIds: ids } as RemainingTripPlan).pricingSolutionsIds).toEqual(left);
});

const train = { boundItineraryList: [{ productType: 'RAIL', segments: [] }] };
const hotels = (count: number) => JSON.stringify({ HOTEL: Array(count).fill({}) });

// A single train arrives as an object instead of a list and must still be shown as a list of one.
// A hotel alone gives an empty list of trips but keeps the summary open. A trip whose itinerary
// list is empty counts as nothing left.
test.each([
  ['flights and a hotel', { boundTrips: [{}], json: hotels(1) }, [{}], 'kormex/summary'],
  ['one train', { boundTrips: train, json: hotels(0) }, [train], 'kormex/summary'],
  ['a hotel', { json: hotels(1) }, [], 'kormex/summary'],
  ['nothing', { json: hotels(0) }, undefined, 'kormex/search'],
  ['a trip without flights', { boundTrips: [{ boundItineraryList: [] }] }, undefined, 'kormex/search'],
  ['nothing, not even an empty plan,', {}, undefined, 'kormex/search'],
])('a deletion that leaves %s opens the summary, or the search if nothing is left', (_rest, model, trips, page) => {
  // The prices are filled in beforehand so that the nulls expected at the end prove a reset.
  Object.assign(main.controller.data, { priceList: [], baggagePrice: {}, summaryToPnr: true });
  kormex.appCtrl.firstClickFromPnr = true;
  main.wrapper.deleteElement({ type: 'AIR', itemId: '' });
  respond(model);
  expect(loadPage).toHaveBeenCalledExactlyOnceWith(page);
  // Without expected trips this is undefined, and spreading it adds nothing, so only the name of
  // the event is compared.
  const shown = trips && { obj: { boundTripsToDisplay: trips } };
  expect(main.events.at(-1)).toMatchObject({ name: 'summary.summaryDataLoaded', ...shown });
  expect([main.wrapper.getBaggagePrice(), main.wrapper.getPriceList()]).toEqual([null, null]);
});
