/*
 * Drives a search from the form to the result lists, with the server replaced by a mock. A test
 * starts a search, which submits an action, and then answers that action through respond; the
 * controller reacts by opening a page, showing an error or submitting the next action. The mocks
 * for submitting and for opening pages are shared by all tests and cleared before each one, while
 * the controller is new each time. The site parameters in sessionStorage decide which kind of
 * search follows, so a test that needs others replaces them before it starts its search.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { createMainController, respondToLastAction, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const loadPage = vi.fn();

/**
 * The three sets lead to different searches once the places are clear. The first continues with
 * search, the third with classicSearch even if the response names a rule, and the second lets the
 * rule_id of the response decide.
 */
const singleView = { SITE_ACTIVATE_OSS: true, SITE_FORCE_SV_DEFAULT_FG: true };
const byRule = { SITE_ACTIVATE_OSS: true, SITE_FORCE_SV_DEFAULT_FG: false, SITE_MOB_ENABLE_SBF: true };
const combined = { SITE_ACTIVATE_OSS: false, SITE_FORCE_SV_DEFAULT_FG: true, SITE_MOB_ENABLE_SBF: true };

beforeAll(startMainController);
beforeEach(() => {
  // Without this, getSearchOutcome could return a page or an action from an earlier test, because
  // it reads the last call of the shared mocks.
  vi.clearAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  main = createMainController();
  // Nothing is sent from here on. The calls recorded by the mock are what respond answers, so an
  // action must have been submitted before respond is used.
  main.controller._submitJsonRequest = submit;
  kormex.appCtrl.load = loadPage;
  sessionStorage.setObject('siteParameters', singleView);
});

/** Responds to the latest server action with the given data. */
const respond = (model: object): void => respondToLastAction(main, submit, model);

const createPlace = (locationCode: string): object => ({ locationCode, cityName: locationCode });
/**
 * Splitting an empty text gives one empty entry, which the filter removes. So '' becomes an empty
 * list, meaning no place found, and 'LIL LGG' becomes two places.
 */
const createPlaces = (codes: string): object[] => codes.split(' ').filter(Boolean).map(createPlace);

function startSearch(more: Partial<SearchInput> = {}): SearchInput {
  // The departure has an iata code and the arrival a locationCode, and the loader has to show both
  // as LIL and NCE. The same object is returned to the test, which can add chosen places to it and
  // submit it again.
  const input = {
    tripType: 'R',
    searchType: 'AIR',
    departure: { cityName: 'Lille', iata: 'LIL' },
    arrival: { cityName: 'Nice', locationCode: 'NCE' },
    departureDate: '2027/01/31 08:00:00',
    ...more,
  } as SearchInput;
  main.wrapper.initSearch(input);
  return input;
}

/**
 * Returns the result of the last step: the id of the opened page, the code of the error message, or the name of the
 * server action.
 */
function getSearchOutcome(): unknown {
  const events = main.events as { name: string; messages?: { code: unknown }[] }[];
  const shown = events.findLast(({ name }) => name === 'error.display');
  // The order matters: a page comes before an error message, and the action is the last resort.
  // The start of the search has already submitted an action, so that mock has a last call even
  // when the search ended with a page or a message.
  return loadPage.mock.lastCall?.[0] ?? shown?.messages?.[0].code ?? submit.mock.lastCall?.[0];
}

// Months count from 0 in the Date constructor, so new Date(2027, 1, 1, 0, 1) is 1 February and is
// shown as 01/02/2027. A missing or unreadable date gives an empty text instead of an error.
test.each([
  ['R', '2027/01/31 08:00:00', ['Round trip', '31/01/2027']],
  ['O', new Date(2027, 1, 1, 0, 1), ['One way', '01/02/2027']],
  ['O', undefined, ['One way', '']],
  ['O', 'tomorrow', ['One way', '']],
])('the loader shows a search with the trip type %s and the date %s as %j', (tripType, departureDate, messages) => {
  startSearch({ tripType, departureDate } as Partial<SearchInput>);
  expect(main.events).toEqual([{ name: 'search.loading', messages: ['LIL&nbsp;>&nbsp;NCE', ...messages] }]);
});

// The second column contains the codes of the places found: airports for departure and arrival, then stations for both.
test.each<[string, [string, string, string?, string?], unknown]>([
  ['AIR', ['LIL', 'NCE'], 'search'],
  ['AIR', ['LIL LGG', 'NCE CEQ'], 'kormex/bLocationDecoding'],
  ['AIR', ['LIL', 'NCE CEQ'], 'kormex/eLocationDecoding'],
  ['AIR', ['', 'NCE CEQ'], 19211],
  ['AIR', ['LIL', ''], 19212],
  ['RAIL', ['LIL', 'NCE', 'A', 'B'], 'search'],
  ['RAIL', ['LIL', 'NCE', 'A B', 'C D'], 'kormex/bRailLocationDecoding'],
  ['RAIL', ['LIL', 'NCE', 'A', 'C D'], 'kormex/eRailLocationDecoding'],
  ['RAIL', ['LIL', 'NCE', 'A', ''], 19212],
  ['MIXED', ['', '', 'A', 'B'], 'initAirportsForMixedSearch'],
  ['MIXED', ['', '', 'A', ''], 'initAirportsForMixedSearch'],
  ['MIXED', ['', '', '', 'B C'], 'kormex/eRailLocationDecoding'],
])('a search by %s that finds %j continues with %s', (searchType, [from, to, first = '', last = ''], next) => {
  // The search starts as AIR in each row, and the searchType of the response decides which lists
  // count. One place per list needs no question. With 'LIL LGG' and 'NCE CEQ' the departure is
  // asked first; with 'LIL' and 'NCE CEQ' only the arrival is left to ask. An empty departure list
  // gives 19211 and an empty arrival list 19212, but a mixed search with station A and no arrival
  // station still goes on to the airports.
  startSearch();
  respond({
    searchType,
    pageTicket: 'T1',
    bLocationList: createPlaces(from),
    eLocationList: createPlaces(to),
    bRailLocationList: createPlaces(first),
    eRailLocationList: createPlaces(last),
  });
  expect(getSearchOutcome()).toBe(next);
  expect(main.wrapper.getPageTicket()).toBe('T1');
});

test('the traveller is not asked again for places that are already selected', () => {
  const input = startSearch();
  const lists = { searchType: 'AIR', bLocationList: createPlaces('LIL LGG'), eLocationList: createPlaces('NCE CEQ') };
  respond(lists);
  // The server sends the same ambiguous lists again, so only the choice stored in the input can
  // prevent a second question. With LGG chosen, the arrival is asked next; with CEQ chosen too,
  // the search is submitted with both places and the latest ticket, T3.
  Object.assign(input, { airDepartureAirport: createPlace('LGG') });
  main.wrapper.initSearch(input);
  respond(lists);
  expect(loadPage).toHaveBeenLastCalledWith('kormex/eLocationDecoding');
  Object.assign(input, { airArrivalAirport: createPlace('CEQ') });
  main.wrapper.initSearch(input);
  respond({ ...lists, pageTicket: 'T3' });
  const chosen = { airDepartureAirport: createPlace('LGG'), airArrivalAirport: createPlace('CEQ'), pageTicket: 'T3' };
  expect(submit.mock.lastCall?.slice(0, 2)).toMatchObject(['search', chosen]);
});

test('a mixed search asks for both missing airports, one after the other on the same page', () => {
  const input = startSearch({ searchType: 'MIXED' });
  // One station on each side is enough for a mixed search to go on and look up airports. The next
  // response finds none, which opens the page for the departure, location 0.
  respond({ searchType: 'MIXED', bRailLocationList: createPlaces('A'), eRailLocationList: createPlaces('B') });
  respond({ searchType: 'MIXED', bLocationList: [], eLocationList: [] });
  const text = 'We did not find an airport that matches your search. Please enter a new location.';
  const messages = [{ code: 'xxx', type: 'E', localizedMessage: text }];
  expect(loadPage).toHaveBeenLastCalledWith('kormex/lookForAirport', messages);
  expect(main.wrapper.isMissingAirport()).toEqual({ tmpSearchInput: input, location: 0, used: false });

  Object.assign(input, { airDepartureAirport: createPlace('LIL') });
  // Pretends that the page for missing airports is already open, for the wrapper and the
  // controller alike. The arrival, location 1, must then be asked by an update event instead of by
  // loading the page again.
  main.wrapper.getCurrentLayout = main.controller.getCurrentLayout = () => 'kormex/lookForAirport';
  main.wrapper.initAirportsForMixedSearch(input);
  respond({ searchType: 'MIXED', bLocationList: [], eLocationList: [] });
  expect(main.wrapper.isMissingAirport()).toMatchObject({ location: 1 });
  expect(main.events.at(-1)).toEqual({ name: 'update' });
});

// The rule matters only for the site parameters in byRule: no rule and '_DEF_' both lead to the
// combined search, and 'OSS1' leads to search. If the combined search is not enabled and
// SITE_ACTIVATE_OSS is false, the search ends with error 101.
test.each([
  [combined, 'OSS1', 'classicSearch'],
  [singleView, undefined, 'search'],
  [byRule, undefined, 'classicSearch'],
  [byRule, '_DEF_', 'classicSearch'],
  [byRule, 'OSS1', 'search'],
  [{ SITE_ACTIVATE_OSS: false }, 'OSS1', 101],
])('with the site parameters %j and the rule %s, the search continues with %s', (site, rule_id, next) => {
  sessionStorage.setObject('siteParameters', site);
  startSearch();
  respond({ searchType: 'AIR', bLocationList: createPlaces('LIL'), eLocationList: createPlaces('NCE'), rule_id });
  expect(getSearchOutcome()).toBe(next);
  // The flag has to agree with the submitted action, and it must also be false when the search has
  // ended with an error.
  expect(main.wrapper.isClassicSearchActive()).toBe(next === 'classicSearch');
});

test.each([[{}], [{ searchType: 'HOTEL' }], [{ searchType: 'AIR', bLocationList: null }]])(
  'the response %j causes an error message',
  (model) => {
    // A model without a search type, with an unknown one or with null instead of a list must end
    // in a message, so that the traveller is not left with the loader.
    startSearch();
    respond(model);
    expect(main.events.at(-1)?.name).toBe('error.display');
  },
);

/**
 * The same error is treated in two ways. If flights come with it, it is kept as a warning for the
 * next page; if the list is empty, it is shown as an error.
 */
const error = { code: '8107', localizedMessage: 'Some fares are missing', type: 'E' };

test('outbound flights, and the return flights for the selected one, are stored and shown', () => {
  const { wrapper } = main;
  const input = startSearch();
  respond({ searchType: 'AIR', bLocationList: [], eLocationList: [] });
  wrapper.search(input);
  const outbounds = [{ productType: 'AIR' }];
  const lists = { fareGroups: [{ id: 1 }], companies: [{ code: 'AF' }], stops: [0, 1], inbounds: null };
  respond({ ...lists, outbounds, pageTicket: 'T2', errors: [error] });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/outbound', undefined);
  expect(kormex.appCtrl.getPreviousWarnings()).toEqual([error]);
  expect(wrapper.getOutbounds()).toEqual({ fareGroups: [{ id: 1 }], recommendations: outbounds, boundNumber: 0 });
  expect([wrapper.getStopsList(0), wrapper.getCompanyList(0)]).toEqual([[0, 1], [{ code: 'AF' }]]);

  const choice = { recommendation: outbounds[0], pageTicket: 'T2' } as never;
  // Keeps the filter object itself, because the checks below compare identity. A failed search for
  // return flights must leave this object in place, and a successful one must replace it.
  const { outbound: filter } = wrapper.getCommonSearchFilter();
  wrapper.searchInbound(choice);
  expect(main.events.at(-1)).toEqual({ name: 'search.loading', messages: ['Searching inbound'] });
  // An empty list together with an error counts as a failure: getInbounds stays null, and the same
  // choice can be submitted again.
  respond({ ...lists, outbounds: null, inbounds: [], errors: [error] });
  expect(main.events.at(-1)?.name).toBe('error.display');
  expect(wrapper.getInbounds()).toBeNull();
  expect(wrapper.getCommonSearchFilter().outbound).toBe(filter);
  wrapper.searchInbound(choice);
  respond({ ...lists, outbounds: null, inbounds: outbounds, pageTicket: 'T3' });
  expect(loadPage).toHaveBeenLastCalledWith('kormex/inbound', undefined);
  expect(wrapper.getInbounds()?.recommendations).toBe(outbounds);
  expect(wrapper.getCommonSearchFilter().outbound).not.toBe(filter);
  expect(main.controller.data.selectedOutbound).toBe(choice);
  expect(wrapper.getPageTicket()).toBe('T3');
});

test('if the site sells packages, a search looks for packages', () => {
  // SITE_AIR and SITE_CAR make up the product list, which is why AIR and CAR are expected below.
  sessionStorage.setObject('siteParameters', { SITE_MOB_FDISPLAY_PSBOOK: true, SITE_AIR: true, SITE_CAR: true });
  const submitSearchRequest = vi.fn();
  Object.assign(main.controller, { packageShopper: { submitSearchRequest } });
  const departureDate = '2027/01/31 08:00:00';
  const places = { departure: { iata: 'LIL' }, arrival: { iata: 'NCE' } } as Partial<SearchInput>;
  // Even a one-way search asks for two bounds here. The second one swaps the places and takes its
  // dateTime from arrivalDate, which is null.
  main.wrapper.search({ tripType: 'O', searchType: 'AIR', ...places, departureDate, arrivalDate: null } as SearchInput);
  expect(submit).not.toHaveBeenCalled();
  expect(submitSearchRequest).toHaveBeenCalledExactlyOnceWith({
    baseBounds: [
      { fromLocation: 'LIL', toLocation: 'NCE', dateTime: departureDate },
      { fromLocation: 'NCE', toLocation: 'LIL', dateTime: null },
    ],
    products: ['AIR', 'CAR'],
  });
});

test('the combined list is cached, and the copy of an earlier list is removed', () => {
  // Only the idle callback is faked. The copy of the list can then be written by running the
  // timers, without waiting for the environment to become idle. The real timers come back even if
  // an assertion fails.
  vi.useFakeTimers({ toFake: ['requestIdleCallback'] });
  onTestFinished(() => void vi.useRealTimers());
  sessionStorage.setObject('siteParameters', combined);
  const input = startSearch();
  const searchAndReadCache = (model: object): unknown => {
    main.wrapper.classicSearch(input);
    respond(model);
    vi.runAllTimers();
    return kormex.appCtrl.getCacheJSONDataByKey('ClassicSearchAvailabilityMaster');
  };
  const recommendations = [{ recommendationId: 'R1' }];
  // The stops come out as 0, 10, 2: the null is dropped, and the numbers are in text order, where
  // '10' comes before '2'.
  const lists = { companies: [{ code: 'AF' }], stops: [2, null, 0, 10] };
  const copy = searchAndReadCache({ recommendations, ...lists, webfares: true, standard: true });
  expect(copy).toEqual(recommendations);
  expect(loadPage).toHaveBeenLastCalledWith('kormex/classicsearch');
  expect(main.wrapper.getStopsList(0)).toEqual([0, 10, 2]);
  expect(main.wrapper.getFareList()).toEqual(['Web Search', 'Standard']);

  // Makes each write to the storage fail. Reading the cache must still return the new list with
  // R2, and not the copy with R1 that was stored before.
  const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('The storage is full');
  });
  expect(searchAndReadCache({ recommendations: [{ recommendationId: 'R2' }], ...lists })).toEqual([
    { recommendationId: 'R2' },
  ]);
  setItem.mockRestore();

  // A response with errors and no list must leave no earlier copy behind. It opens no page either,
  // so the count stays at the two successful searches.
  expect(searchAndReadCache({ errors: [error] })).toBeNull();
  expect(loadPage).toHaveBeenCalledTimes(2);
});

test('each result list has its own filter, which a new search clears', () => {
  const { wrapper } = main;
  // New filters take their stops from these lists: the outbound and the combined filter from
  // OutStopsList, the inbound filter from InStopsList.
  Object.assign(main.controller.data, { OutStopsList: [0, 1], InStopsList: [0], fareList: ['Standard'] });
  const fresh = { company: [], stops: [0, 1], fares: ['Standard'], price: [], selectedCompany: [] };
  expect(wrapper.getCommonSearchFilter()).toEqual({
    outbound: fresh,
    inbound: { ...fresh, stops: [0] },
    classic: fresh,
  });
  const write = (isClassic: boolean, bound: number): void =>
    wrapper.setCommonSearchFilter([], ['1'], [], { min: 1, max: 2 }, isClassic, bound, ['AF']);
  // A bound of 2 belongs to no list, so this call must change nothing. Bound 1 is the inbound
  // list, but with isClassic set the values go to the combined list instead.
  write(false, 2);
  expect(wrapper.getCommonSearchFilter().outbound.stops).toEqual([0, 1]);
  write(false, 1);
  write(true, 1);
  const { outbound, inbound, classic } = wrapper.getCommonSearchFilter();
  expect([outbound.stops, inbound.stops, classic.selectedCompany]).toEqual([[0, 1], ['1'], ['AF']]);
  // Moves the position in the list away from its start, so that the return to 10 shows that a new
  // search resets it together with the filters.
  wrapper.getCommonSearchCache().startIndex = 30;
  startSearch();
  respond({ searchType: 'AIR', bLocationList: [], eLocationList: [] });
  expect([wrapper.getCommonSearchFilter().inbound.stops, wrapper.getCommonSearchCache().startIndex]).toEqual([
    null,
    10,
  ]);
});
