/*
 * These tests cover the main module controller: its start, its events, the data that it keeps and
 * the site parameters that it evaluates. Tests call the wrapper, as pages do, and use the inner
 * controller to prepare or replace state. The events that reach the pages are collected in
 * `main.events`. Browser storage is emptied before each controller is created, because previous
 * places and site parameters are kept there and would carry over between tests.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import type { FareGroup } from '#kormex/records/search/FareGroup';
import { createLocation } from '#site/records/location';
import { takeRecordedErrors } from '#test/errors';
import { createMainController, startMainController } from './mainController';

let main: ReturnType<typeof createMainController>;

beforeAll(startMainController);
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  main = createMainController();
});
afterEach(() => vi.useRealTimers());

/**
 * Switches to the embedded mode by a spy on the shared application controller. After each test,
 * only the timers are restored here, so a test that calls this must restore the mocks itself.
 */
const embed = (): unknown => vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(true);

test('the first page is shown before the start-up callback runs', () => {
  // The fake timers must be installed before init, which schedules the refresh event that the test
  // releases after 500 milliseconds.
  vi.useFakeTimers();
  const steps: string[] = [];
  kormex.appCtrl.callback = function (this: unknown, controller) {
    expect(this).toBe(controller);
    steps.push('start-up');
  };
  main.wrapper.init({}, () => steps.push('first page'));
  expect(steps).toEqual(['first page', 'start-up']);
  // The callback is cleared once it has run, so it can't run again for a later controller.
  expect(kormex.appCtrl.callback).toBeNull();
  expect(main.events).toEqual([]);
  vi.advanceTimersByTime(500);
  expect(main.events).toEqual([{ name: 'refresh.Iscroller' }]);
});

test('external event managers receive events, and the pages receive them even if a manager fails', () => {
  const heard: string[] = [];
  const manager = { raiseEvent: ({ name }: { name: string }) => heard.push(name) };
  const failing = {
    raiseEvent() {
      throw new Error('outside');
    },
  };
  // Neither the object without raiseEvent nor null may disturb the others. The working manager is
  // added twice but must hear the event only once.
  for (const each of [manager, {}, null, failing, manager]) main.wrapper.addExternalEventManager(each as never);
  const openHotel = vi.spyOn(main.controller, '__hotelSummary').mockReturnValue();
  main.wrapper.raiseEvent({ name: 'mainRefresh' });
  main.wrapper.raiseEvent({ name: 'hotelShopper.result', input: { type: 'hotel', hotel: 1, room: 2 } });
  expect(heard).toEqual(['mainRefresh']);
  expect(main.events).toEqual([{ name: 'mainRefresh' }]);
  // The hotel result opens the hotel summary with the event's input. It is passed on neither to
  // the external manager nor to the pages.
  expect(openHotel).toHaveBeenCalledExactlyOnceWith({ type: 'hotel', hotel: 1, room: 2 });
});

test('a search or a change of the trip plan that fails because of its input is logged, and its caller continues', () => {
  const methods = ['initSearch', 'search', 'summary', 'fareFamilyDescription', 'deleteElement', 'addTripPlan'] as const;
  // The undefined input makes each method fail inside. The loop only reaches the next method if
  // the error is caught and logged under the method's name.
  for (const method of methods) main.wrapper[method](undefined as never);
  expect(takeRecordedErrors()).toEqual(
    methods.map((method) => `KormExModuleCtrl::An error occured in ${method} function`),
  );
});

test('the last five places selected for each kind of search are stored, without duplicates', () => {
  const selectPlace = (locationCode: string): void =>
    main.wrapper.raiseEvent({
      name: 'locationCode.selected',
      location: { ...createLocation('CDG'), locationCode, locationName: 'Name' },
    });
  main.wrapper.setSearchType('AIR');
  for (const code of ['A', 'B', 'C', 'D', 'E', 'B', 'F']) selectPlace(code);
  // Places of a mixed search are stored under the key for rail, as the last assertion shows.
  main.wrapper.setSearchType('MIXED');
  selectPlace('G');
  const read = (key: string) => localStorage.getObject<{ iata: string; airportName: string }[]>(key);
  // The newest place comes first. After A to E the list is E, D, C, B, A. Selecting B again
  // doesn't move it, and F then pushes out A.
  expect(read('previousLocationsAir')?.map(({ iata }) => iata)).toEqual(['F', 'E', 'D', 'C', 'B']);
  expect(read('previousLocationsRail')).toMatchObject([{ iata: 'G', airportName: 'Name' }]);
});

test('a logout clears the traveller, the session ID and the page ticket, but not the trips', () => {
  const { wrapper, controller } = main;
  wrapper.setCurrentPnr({ recLoc: 'ABC123' } as never);
  wrapper.setPageTicket('T1');
  wrapper.setIsRebooking(true);
  // The user must exist before the logout, or the null expected afterwards would prove nothing.
  // The empty list of trips must survive as a list.
  Object.assign(controller.data, { user: {}, pnrsList: [] });
  controller.jsessionid = 'S1';
  wrapper.cleanDataModel();
  expect([wrapper.getUser(), wrapper.getPageTicket(), wrapper.getSessionId()]).toEqual([null, null, null]);
  expect([wrapper.getIsRebooking(), wrapper.getSummaryToPnr(), wrapper.isFseAvailable()]).toEqual([
    false,
    false,
    false,
  ]);
  expect([wrapper.getCurrentPnr()?.recLoc, wrapper.getPnrsList()]).toEqual(['ABC123', []]);
});

test('missing session data is replaced by default values', () => {
  const { wrapper } = main;
  expect([wrapper.getTripType(), wrapper.getLimitFareSV(), wrapper.isDialogOpen()]).toEqual(['R', true, false]);
  expect([wrapper.getMinirules(), wrapper.getOutboundSorting(), wrapper.getLanguage()]).toEqual([[], -1, 'GB']);
  wrapper.setControllerData([0, 1], 'OutStopsList');
  // Only the list for bound 0 was set, so bound 1 has none. The string '0' finds nothing either,
  // because the bound is compared without conversion.
  expect([0, 1, '0'].map((bound) => wrapper.getStopsList(bound as number))).toEqual([[0, 1], undefined, undefined]);
  // The first fare group stays: a second call with another one is ignored until null clears the
  // value.
  for (const id of [1, 2]) wrapper.setBoundInputFaregroup([{ id } as FareGroup]);
  expect(wrapper.getBoundInputFaregroup()).toEqual([{ id: 1 }]);
  wrapper.setBoundInputFaregroup(null);
  expect(wrapper.getBoundInputFaregroup()).toBeNull();
});

test('setting the trip type clears the return date, except in the embedded mode', () => {
  const { wrapper } = main;
  const date = Date.UTC(2027, 0, 12, 12);
  wrapper.setArrivalDate(date);
  embed();
  wrapper.setTripType('O');
  expect(wrapper.getArrivalDate()).toBe(date);
  vi.restoreAllMocks();
  wrapper.setTripType('O');
  expect(wrapper.getArrivalDate()).toBeNull();
});

test('in a mail client, the pages of the hotel search are added to the page history, also after going back', () => {
  const { wrapper } = main;
  const { flowHistory } = kormex.appCtrl;
  // Opening pages changes the hash of the test page's own address, so the address is saved here
  // and put back at the end.
  const address = location.href;
  embed();
  wrapper.setSearchType('HOTEL');
  flowHistory.push({ state: { pageId: 'kormex/search' } });
  const open = (pageId: PageId): void =>
    wrapper.raiseEvent({ name: 'navigate', page: { pageId, data: { hcs: { state: { pageId } } } } });
  open('kormex/hotel/multi');
  open('kormex/hotel/single');
  // Going back must remove the last entry from the history as well. Otherwise, opening the single
  // hotel again would list it twice.
  wrapper.mailGoBack();
  expect(location.hash).toBe('#kormex/hotel/multi');
  open('kormex/hotel/single');
  expect(flowHistory.map(({ state }) => state.pageId)).toEqual([
    'kormex/search',
    'kormex/hotel/multi',
    'kormex/hotel/single',
  ]);
  history.replaceState(null, '', address);
  vi.restoreAllMocks();
});

// The type of a value matters: the string 'true' doesn't enable booking and even turns packages
// off in the embedded mode, while an empty string acts like a missing parameter. Rail that is both
// offered and displayed enables booking, but air doesn't if SITE_MOB_FDISPLAY_SVBOOK is false.
test.each<[object | null, { booking?: boolean; packages: boolean; packagesEmbedded: boolean; type?: string }]>([
  [null, { packages: false, packagesEmbedded: true }],
  [{ SITE_MOB_FDISPLAY_PSBOOK: 'true' }, { booking: false, packages: false, packagesEmbedded: false }],
  [{ SITE_MOB_FDISPLAY_PSBOOK: '' }, { booking: false, packages: false, packagesEmbedded: true }],
  [{ SITE_MOB_FDISPLAY_PSBOOK: true }, { booking: true, packages: true, packagesEmbedded: true }],
  [
    { SITE_AIR: true, SITE_RAIL: true, SITE_MOB_FDISPLAY_RAIL: true },
    { booking: true, packages: false, packagesEmbedded: true, type: 'MIXED' },
  ],
  [{ SITE_AIR: true }, { booking: false, packages: false, packagesEmbedded: true, type: 'AIR' }],
  [
    { SITE_AIR: true, SITE_MOB_FDISPLAY_AIR: true, SITE_MOB_FDISPLAY_SVBOOK: false },
    { booking: false, packages: false, packagesEmbedded: true, type: 'AIR' },
  ],
])('the site parameters %j enable %j', (site, { booking, packages, packagesEmbedded, type }) => {
  const { wrapper } = main;
  // The controller already exists at this point, so it must read the parameters from the session
  // storage when it is asked, not when it is created.
  if (site) sessionStorage.setObject('siteParameters', site);
  if (site) expect(wrapper.isBookingFuncAvailable()).toBe(booking);
  expect(wrapper.getIsPackageShopperEnabled()).toBe(packages);
  expect(wrapper.getSearchType() ?? undefined).toBe(type);
  embed();
  expect(wrapper.getIsPackageShopperEnabled()).toBe(packagesEmbedded);
  vi.restoreAllMocks();
});

test('names are capitalised, phone numbers lose their separators, and an unknown list is empty', () => {
  const { wrapper } = main;
  // Each word is capitalised on its own, and the double space between the words is kept.
  expect(wrapper.toProperCase('PARIS  charles de GAULLE')).toBe('Paris  Charles De Gaulle');
  // Spaces, hyphens and dots are removed, but the plus sign and the parentheses stay.
  expect(wrapper.parsePhoneNumber('+33 (0)1-23.45')).toBe('+33(0)12345');
  expect(wrapper.getGlobalList('UNKNOWN')).toEqual({});
});
